#pragma once

#include "model/UserCard.h"

#include <array>

/// The five cards that a player sends into battle; slot 0 is the leader.
using Troop = std::array<Ref<UserCard>, 5>;
