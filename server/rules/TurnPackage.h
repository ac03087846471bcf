#pragma once

#include "base/Value.h"

/// Whether the record of a duel's turn is one that the other player's game can replay. The server passes turns on as
/// they are, and whoever has the game could write one that no game would.
bool isPlayable(const Value& turn);
