#pragma once

#include "model/UserData.h"

/// Keeps the login of the last player who signed in, so that the next start needs no password. A logout ends it,
/// unless a battle could not be reported.
namespace LoginStore {

/// The login that was kept, or none.
Ref<UserData> load();

void save(const UserData& player);
}
