#pragma once

#include "model/Rewards.h"
#include "server/rules/Cards.h"

#include <optional>
#include <vector>

/// Why somebody got a gift.
enum class Occasion { dailyLogin, referral, invitation, duelPrize, code };

struct WaitingGift {
    int id;
    Occasion occasion;
    Gift gift;
};

namespace gifts {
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
