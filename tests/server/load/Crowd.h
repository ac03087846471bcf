#pragma once

#include "server/Database.h"

/// Registers so many players at once, as if they had played for a while: each has cards, friends, gifts, a place in the
/// rankings, and something to say.
void settleCrowd(Database& db, int players);
