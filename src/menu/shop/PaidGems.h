#pragma once

#include "base/Callback.h"

/// Tells the player that gems have come.
void celebrateGems(int gems, Callback<> onComplete = {});

/// Gives the player the gems that were paid for at a partner, and celebrates them. The function is called after that.
void receivePaidGems(int gems, Callback<> onComplete = {});
