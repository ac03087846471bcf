#pragma once

#include "server/rules/Duels.h"

/// The server's own players in duels. They come when nobody else does.
namespace rivals {
/// Lets one of them take up a player's duel, with cards that are chosen for it: a fair match that is soon over. Leaves
/// the duel as it is when there is nobody.
void choose(Database& db, const Player& player, Duel& duel);

/// Makes the turn of the one who is b.
AllDuelPackageData play(Database& db, const Duel& duel);
}
