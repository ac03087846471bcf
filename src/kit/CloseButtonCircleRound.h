#pragma once

#include "kit/TintableButton.h"

/// A cross in a circle.
class CloseButtonCircleRound final : public TintableButton {
public:
    CloseButtonCircleRound();
};
