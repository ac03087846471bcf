#pragma once

#include "server/Database.h"

/// Makes the tables where there are none yet, and the players whom the server plays itself. The file of an older
/// version is brought up to date. Throws a DataError for one of a newer version.
void prepare(Database& db);
