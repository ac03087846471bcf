#pragma once

#include "model/UserData.h"

/// Keeps the login of the last player who signed in, so that the next start needs no password. Only a logout ends it.
namespace LoginStore {

/// The login that was kept, or none.
Ref<UserData> load();

void save(const UserData& player);
}
