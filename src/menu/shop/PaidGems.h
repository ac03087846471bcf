#pragma once

#include "base/Callback.h"

/// Gives the player the gems that were paid for at a partner, and celebrates them. The function is called after that.
void receivePaidGems(int gems, Callback<> onComplete = {});
