#pragma once

#include "server/Database.h"

/// Makes the tables where there are none yet, and the players whom the server plays itself.
void prepare(Database& db);
