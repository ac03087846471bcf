#pragma once

#include "server/rules/Player.h"

namespace characters {
/// Gives a new account its name, its element and what everybody starts with.
void begin(Database& db, Player& player, const std::string& name, const std::string& element);

/// Takes a player back to that start, with the same name.
void reset(Database& db, Player& player);
}
