#pragma once

#include "server/rules/Cards.h"

#include <vector>

/// Another player, as lists show them.
struct Acquaintance {
    Player player;
    OwnedCard card; ///< the leader of their troop
    bool isFriend = false;
};

struct ChatLine {
    int id;
    int sender;
    std::string name; ///< of the sender
    std::string message;
    std::int64_t time;
};

namespace friends {
std::vector<Acquaintance> of(Database& db, int player);
int count(Database& db, int player);
bool are(Database& db, int player, int other);

/// Players who would like to be friends with this one.
std::vector<Acquaintance> requests(Database& db, int player);
int requestCount(Database& db, int player);

/// Whoever plays under this id. Throws a Refusal when there is nobody.
Acquaintance find(Database& db, int id);

/// The same for somebody who may become this player's friend, so nobody is offered in vain.
Acquaintance findNew(Database& db, int player, int other);

/// Players whose name begins with this text, other than the one who asks and the friends.
std::vector<Acquaintance> search(Database& db, int player, const std::string& name);

/// Asks somebody to be friends, or accepts when they have asked before.
void add(Database& db, int player, int other);

/// Ends a friendship, or refuses one.
void remove(Database& db, int player, int other);

/// Players whose leader may come along into battle: friends first, then strangers of a similar level. What is offered
/// stays so until the next time, whatever happens to the card.
std::vector<Acquaintance> companions(Database& db, const Player& player);

/// Whether this card was offered, or leads somebody else's troop.
bool mayComeAlong(Database& db, int player, int card);

/// The companion's card as it was offered, else the leader of their troop. Throws a Refusal when there is none.
OwnedCard companionCard(Database& db, int player, int companion);

/// The last lines that two friends have said, the newest first. They are read now.
std::vector<ChatLine> chat(Database& db, int player, int other);
void say(Database& db, const Player& player, int other, std::string message);

/// Unread lines by friend.
std::vector<std::pair<int, int>> unread(Database& db, int player);
}
