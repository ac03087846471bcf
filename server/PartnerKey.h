#pragma once

#include "server/Request.h"
#include "server/Seal.h"

/// Proof of a login at a partner's own page: it tells who signed in there and when.
namespace partnerKey {
/// The address to which the partner's page leads a player who has signed in. The game reads it.
std::string callback(const Seal& seal, const std::string& game, const std::string& id);

/// Whether a login carries a recent proof.
bool fits(const Seal& seal, const Request& request);
}
