#pragma once

#include "server/House.h"
#include "server/rules/Refusal.h"

#include <optional>

/// Answers a request for one of the operations; none when there is no such operation.
///
/// Each is carried out as a whole or not at all, and those that change something for good exactly once: the game names
/// every request, and sends it again under the same name when no answer came.
std::optional<Response> operate(const Request& request, House& house);

/// The reply by which a request for one of the operations is refused.
Response refuse(const Request& request, const Refusal& refusal);
