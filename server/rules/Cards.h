#pragma once

#include "model/CardData.h"
#include "server/rules/Player.h"

#include <vector>

/// A card that a player owns.
struct OwnedCard {
    int id = 0;
    int dataId = 0; ///< the kind of card
    int level = 1;
    int exp = 0; ///< gathered towards the next level
    int skillLevel = 1;
    int troop = -1; ///< its slot in the troop, 0 for the leader; -1 outside

    const CardData& data() const;
};

/// True for a card that fights, false for those that are there to be sold or fed to others.
bool isCreature(const CardData& card);

/// What an enhancement did.
struct Enhancement {
    OwnedCard card;
    bool bonus = false; ///< half as much experience again
    int skillLevels = 0;
};

namespace cards {
/// All cards of a player in the order in which they came.
std::vector<OwnedCard> of(Database& db, int player);

int count(Database& db, int player);

/// The leader of a player's troop; without one a card of kind 0.
OwnedCard leader(Database& db, int player);

/// The ids of all cards that the player has ever owned.
std::vector<int> archive(Database& db, int player);

/// Gives a player a new card.
OwnedCard give(Database& db, int player, int dataId, int level = 1);

/// Lines up the troop: five cards, 0 for an empty slot.
void lineUp(Database& db, const Player& player, const std::vector<int>& ids);

/// Feeds other cards to a card.
Enhancement enhance(Database& db, Player& player, int id, const std::vector<int>& materials);

/// Turns a grown card into the next of its line.
OwnedCard evolve(Database& db, Player& player, int id, const std::vector<int>& materials);

void sell(Database& db, Player& player, const std::vector<int>& ids);
}
