#pragma once

#include "rules/DuelTurn.h"
#include "server/rules/Cards.h"

#include <array>
#include <string>
#include <vector>

/// A duel between player a, who opened the room, and player b, who joined.
struct Duel {
    int id = 0;
    int a = 0;
    int b = 0;
    std::string aPartner; ///< the card that fights along, as JSON text
    std::string bPartner;
    std::string aTroop;     ///< the cards with which the duel began, as JSON text; empty before
    std::string bTroop;
    std::int64_t aSeen = 0; ///< when a was last heard of
    std::int64_t bSeen = 0; ///< of b; before anybody has come, when a opened the room
    bool random = false;    ///< against whoever comes
    std::string password;
    std::string state; ///< open, running, over, or left when somebody went away
    int next = 0;      ///< whose turn it is
    int winner = 0;
    std::int64_t moved = 0; ///< when the last turn came in; before anybody has come, when somebody was told of it

    int other(int player) const { return player == a ? b : a; }
};

/// What a player's duel looks like from their side.
struct DuelView {
    Duel duel;
    int turns = 0;           ///< made so far
    std::string lastPackage; ///< of the last turn
};

struct RankingRow {
    Player player;
    int rank = 0;
    int wins = 0;
    int losses = 0;
};

/// The duels. The server keeps the rooms, whose turn it is and what came of it; the battle itself runs in the two
/// games, which send each other their turns.
namespace duels {
constexpr int energyCost = 3;
constexpr int leastLevel = 5; ///< from which on the game lets players into the Colosseum

/// The week's competition, and its three prizes: for the first three players, for those up to the tenth, and by lot for
/// one of the others who have fought.
int round();
int roundsPlayed(Database& db); ///< with this one, since the first player came
int secondsLeft();
std::array<int, 3> prizes(int round);

/// Waits for an opponent, or meets one who waits.
Duel startRandom(Database& db, Player& player, int partner);

/// Opens a room for a friend. Without a password everybody may come in.
Duel openRoom(Database& db, Player& player, int partner, const std::string& password);
Duel joinRoom(Database& db, Player& player, int id, const std::string& password, int partner);
std::vector<Duel> openRooms(Database& db, int player);

/// How many others wait for somebody like this player, who is told of it now, and how many friends in rooms of theirs.
int challengers(Database& db, const Player& player);
int roomsOfFriends(Database& db, const Player& player);

void checkPassword(Database& db, int id, const std::string& password);

/// Goes away from a room, or gives up a duel: from whichever it is, or only from this one.
void leave(Database& db, Player& player, int id = 0);

/// Lets the duels go on that a stop of the server has interrupted: it has heard of nobody meanwhile.
void forgiveSilence(Database& db);

/// Shows that a player is still there.
void alive(Database& db, int player);

/// The cards with which somebody fights a duel, by their slots; without the one that a partner lends.
std::vector<OwnedCard> troop(Database& db, const Duel& duel, int player);

/// A player's side of a duel when it begins.
DuelSide side(Database& db, const Duel& duel, int player);

/// The duel as it stands.
DuelView look(Database& db, Player& player, int id);

/// Makes a turn; the lives in it tell whether it was the last. The same turn again changes nothing.
DuelView turn(Database& db, Player& player, int id, const std::string& package);

int worldRank(Database& db, const Player& player);
std::vector<RankingRow> weeklyRanking(Database& db);
std::vector<RankingRow> worldRanking(Database& db);

/// Rewards the winners of the last week and lets the server's own players begin the new one.
void beginRound(Database& db);
}
