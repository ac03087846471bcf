#pragma once

#include "base/Command.h"
#include "model/Troop.h"

// The signed-in player announces each change of what a screen shows. A setter announces on every call, also when the
// value is what it was.

struct UpdateGemCommand : Command {
    explicit UpdateGemCommand(int gems) : gems(gems) {}
    int gems;
};

struct UpdateWorldRankCommand : Command {
    explicit UpdateWorldRankCommand(int rank) : worldRank(rank) {}
    int worldRank;
};

struct UpdateGameTimeCommand : Command {
    UpdateGameTimeCommand(std::string gameDate, std::string gameTime) :
        gameDate(std::move(gameDate)), gameTime(std::move(gameTime))
    {
    }
    std::string gameDate;
    std::string gameTime;
};

struct UpdateEnergyCommand : Command {
    UpdateEnergyCommand(int energy, int maxEnergy, std::string timestr) :
        energy(energy), timestr(std::move(timestr)), maxEnergy(maxEnergy)
    {
    }
    int energy;
    std::string timestr; ///< time to the next point, 07:20
    int maxEnergy;
};

struct UpdateCostCommand : Command {
    explicit UpdateCostCommand(int cost) : cost(cost) {}
    int cost;
};

/// An UpdateEXPCommand follows it.
struct UpdateLevelCommand : Command {
    explicit UpdateLevelCommand(int level) : level(level) {}
    int level;
};

struct UpdateCoinCommand : Command {
    explicit UpdateCoinCommand(int coin) : coin(coin) {}
    int coin;
};

struct UpdateEnergyBottleCommand : Command {
    explicit UpdateEnergyBottleCommand(int bottle) : bottle(bottle) {}
    int bottle;
};

struct UpdateLifeBottleCommand : Command {
    explicit UpdateLifeBottleCommand(int bottle) : bottle(bottle) {}
    int bottle;
};

/// Carries the player's own troop, not a copy.
struct UpdateTroopCommand : Command {
    explicit UpdateTroopCommand(const Troop& troop) : troop(troop) {}
    const Troop& troop;
};

struct UpdateWeeklyRankCommand : Command {
    explicit UpdateWeeklyRankCommand(int rank) : rank(rank) {}
    int rank;
};

struct UpdateIDCommand : Command {
    explicit UpdateIDCommand(std::string id) : id(std::move(id)) {}
    std::string id;
};

struct UpdateCardCommand : Command {
    explicit UpdateCardCommand(UserCard* card, bool isAdded = true) : card(card), isAdded(isAdded) {}
    Ref<UserCard> card;
    bool isAdded;
};

struct UpdateBagSlotCommand : Command {
    explicit UpdateBagSlotCommand(int slot) : slot(slot) {}
    int slot;
};

struct UpdateFragmentCommand : Command {
    explicit UpdateFragmentCommand(int fragment) : fragment(fragment) {}
    int fragment;
};

struct UpdateEXPCommand : Command {
    UpdateEXPCommand(int exp, int nextLevelExp) : exp(exp), nextLevelExp(nextLevelExp) {}
    int exp;
    int nextLevelExp;
};

struct UpdateNameCommand : Command {
    explicit UpdateNameCommand(std::string name) : name(std::move(name)) {}
    std::string name;
};
