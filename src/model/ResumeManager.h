#pragma once

#include "base/Store.h"
#include "model/BattleState.h"

/// Keeps the quest battle under way on the device, so that a player whose game was killed can go on with it.
///
/// Each player has a snapshot of their own; while nobody is signed in nothing happens. What is saved is on the device
/// at once and as a whole. Of a duel nothing is saved.
class ResumeManager {
public:
    static ResumeManager& core();

    /// Forgets the player, not their snapshot. Called at logout.
    static void destroy();

    /// Whether the player has left a battle that can be restored as a whole. Drops any other snapshot.
    bool CheckResume();

    bool CanShowResume = false; ///< the menu may still offer the battle
    bool IsResume = false;      ///< the player has accepted; the battle clears it once it stands as it was left

    /// Begins a battle of a kind of GameModeEnum: restores GameInitialData and the state that was left if IsResume says
    /// so, else a new snapshot.
    void Start(int gameMode);

    /// Forgets the snapshot: the battle was won, lost or left.
    void Stop();

    /// Saves a new stage, once its monsters stand.
    void SaveBattleStage(const BattleState& state);

    /// Saves the battle between two moves.
    void SaveState(const BattleState& state);

    /// Saves that a monster is down, and the counters with what it has left behind. All else stays as it was between
    /// the moves.
    void SaveDeadMonster(int index, const MonsterState& monster, int numcoin, int numcard);

    /// The battle as it was last saved or restored.
    const BattleState& state() const { return _state; }

private:
    ResumeManager() = default;
    Store* store();
    void write(Store& snapshot) const;

    std::string _playerID;
    bool _saving = false;
    BattleState _state;
};
