#pragma once

#include "server/rules/Cards.h"

#include <optional>
#include <vector>

/// What a gift holds. One with nothing else in it holds experience.
struct Gift {
    int card = 0; ///< a kind of card, 0 for none
    int coin = 0;
    int gems = 0;
    int lifeBottle = 0;
    int energyBottle = 0;
    int exp = 0;
};

/// Why somebody got a gift.
enum class Occasion { dailyLogin, referral, invitation, duelPrize, code };

struct WaitingGift {
    int id;
    Occasion occasion;
    Gift gift;
};

namespace gifts {
/// The reward for each day of the calendar, from 1 to 15.
const Gift& ofDay(int day);

/// The reward for each friend that a player has brought, from 1 to 50.
Gift ofInvitation(int friends);

void send(Database& db, int player, Occasion occasion, const Gift& gift);
std::vector<WaitingGift> waiting(Database& db, int player);
int count(Database& db, int player);

/// Opens a gift: the player has it now, and a card if there was one in it.
std::optional<OwnedCard> open(Database& db, Player& player, int id);

/// Sends the day's reward with the first visit of a day. True when it was.
bool visit(Database& db, Player& player);

/// Names the player who brought this one into the game; both are rewarded.
void nameReferrer(Database& db, Player& player, int referrer, const std::string& device);
int referrals(Database& db, int player);

/// Redeems a promotion code and returns what came of it.
Gift redeem(Database& db, const Player& player, std::string code);
}
