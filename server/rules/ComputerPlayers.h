#pragma once

#include "server/Database.h"

/// Players whom the server plays itself, so that nobody is ever alone: companions, friends, rivals in the rankings, and
/// people to talk to.
void createComputerPlayers(Database& db);

/// Introduces some of them to a new player: friends, and one who would like to be.
void welcome(Database& db, int player);
