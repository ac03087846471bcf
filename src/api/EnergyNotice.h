#pragma once

#include "model/UserData.h"

/// Has the device tell the player when the energy that is left now will be full again.
void announceFullEnergy(const UserData& player, int energy);
