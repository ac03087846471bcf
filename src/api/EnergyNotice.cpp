#include "api/EnergyNotice.h"

#include "api/RequestHost.h"
#include "base/WallClock.h"

void announceFullEnergy(const UserData& player, int energy)
{
    constexpr int secondsForAPoint = 480;
    const auto time = wallClock::seconds() + (player.maxEnergy() + 1 - energy) * secondsForAPoint;
    requestHost.notifyLater("Ardent Tide", "Your energy has been restored.", time);
}
