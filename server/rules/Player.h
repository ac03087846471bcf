#pragma once

#include "model/Elements.h"
#include "model/UserStatus.h"
#include "server/Database.h"

#include <algorithm>
#include <string>

/// A player's account as the store keeps it. An operation changes the record; it is saved together with everything else
/// that the operation changes.
struct Player {
    static constexpr int mostOwned = 999'999'999; ///< of coins, gems and bottles; the sum of two still fits an int

    int id = 0;
    std::string name; ///< empty until the player has chosen a name and an element
    std::string element;
    std::string status{UserStatus::PLAYER};
    bool computer = false; ///< played by the server

    int level = 1;
    int exp = 0; ///< gathered towards the next level
    int coin = 0;
    int gems = 0;
    int lifeBottle = 0;
    int energyBottle = 0;
    int bagSlot = 30;
    std::int64_t energyFullAt = 0; ///< when the energy will be complete again, in seconds since 1970
    std::string cleared;           ///< the quest levels, as LevelFlags writes them

    int loginDay = 0;    ///< the last day with a daily reward, counted since 1970
    int loginStreak = 0; ///< which of the fifteen rewards it was
    int freeDrawDay = 0; ///< the last day with a free summon
    int referrer = 0;    ///< the player who brought this one
    std::string device;  ///< on which the referrer was named

    int wins = 0; ///< duels
    int losses = 0;
    int battles = 0; ///< quest battles won
    int mostCombo = 0;
    int mostAttack = 0;
    int mostHeal = 0;
    int combosInTen = 25;         ///< how many the last ten moves in duels have brought, more or less
    std::int64_t foughtUntil = 0; ///< when these battles can have been over, each fought as fast as anybody can

    int maxEnergy() const;
    int maxCost() const;

    int energy() const;

    /// Seconds to the next point; 0 when there is nothing to wait for.
    int energyTime() const;

    /// Mends what only a clock that ran ahead can have written: an energy that takes longer than a full refill is there
    /// again, and a day to come counts as yesterday.
    void followTheClock();

    /// Gives or takes energy, within its bounds.
    void changeEnergy(int points);

    /// Takes what something costs. Throws a Refusal when there isn't enough.
    void payEnergy(int points);
    void payGems(int price);
    void payCoins(int price);

    /// Gives experience. A new level restores the energy.
    void gainExp(int amount);

    /// Adds to coins, gems or bottles, as far as anybody can own them.
    static void earn(int& owned, int more) { owned = std::clamp(owned + more, 0, mostOwned); }

    bool operator==(const Player&) const = default;

    /// Reads a player. Throws a Refusal when there is none of this id.
    static Player load(Database& db, int id);

    void save(Database& db) const;
};
