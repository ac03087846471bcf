#pragma once

#include "presentation/FadingParticles.h"

/// A beaten monster falls to pieces that drift upwards.
class AnimateOutParticle : public FadingParticles {
public:
    explicit AnimateOutParticle(double width);
    void play();
};
