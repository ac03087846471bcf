#pragma once

#include "api/FightingPartnerData.h"

#include <optional>
#include <vector>

/// The players who would come along into a battle. The list stays the same until a battle has begun, and a friend who
/// has come along rests for two hours. The device keeps this for one account, the last that asked.
namespace PartnerList {

/// The list that was offered last; none when a new one is due.
std::optional<std::vector<FightingPartnerData>> kept();
void keep(const std::vector<FightingPartnerData>& partners);

/// Leaves those out who rest.
std::vector<FightingPartnerData> rested(std::vector<FightingPartnerData> partners);

/// A battle has begun with this one.
void battleBegun(const FightingPartnerData& partner);
}
