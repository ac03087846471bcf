#pragma once

#include "base/Callback.h"

/// Tells the player that gems have come. The function is called after that.
void celebrateGems(int gems, Callback<> onComplete = {});
