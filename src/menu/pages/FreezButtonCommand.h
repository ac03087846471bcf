#pragma once

#include "base/Command.h"

/// Makes the energy icon and the bottom menu untouchable while something lies over them, or touchable again. One
/// unfreeze undoes any number of freezes.
struct FreezButtonCommand : Command {
    explicit FreezButtonCommand(bool isFreeze) : isFreeze(isFreeze) {}
    bool isFreeze;
};
