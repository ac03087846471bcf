#pragma once

#include "battle/GameModel.h"
#include "display/AssetQueue.h"
#include "shell/MainModuleViewController.h"

#include <set>

/// The battle's files: pictures and archives by their names. The parts of a battle queue their own and free them with
/// the battle.
struct BattleAssets {
    Ref<AssetQueue> queue = make<AssetQueue>();
    std::set<std::string> known; ///< names that somebody has queued

    /// Queues a file unless it is known. Returns whether it was new.
    bool enqueue(const std::string& address);
};

/// A whole battle, from its loading screen to the end: makes its parts, ties them together and lets it begin.
class MainGameViewController : public MainModuleViewController {
public:
    explicit MainGameViewController(int gameMode);

    void viewDidAppear(bool animated) override;
    void destroy() override;

    BattleAssets& assets() { return _assets; }

    /// The monsters stand, and what the stage had to explain is told.
    void monstersReady();

    /// Lets the player move gems freely for a time that a bar shows.
    void startModeFixTimeTurn(Seconds time, Done onComplete);
    void forceStopFreeMoveSkill();

    void showMenu();

protected:
    void loadView() override;

private:
    BattleAssets _assets;
};
