#pragma once

#include "presentation/FadingParticles.h"

/// The particles of the summoning: the pots' flames and the burst of light around the summoned card.
class ParticleAnimation : public FadingParticles {
public:
    /// "bluefire", "boom" or "summon"; the kind of summoning colours it: "summon_low", "summon_50_gems" or any other.
    explicit ParticleAnimation(std::string_view type = {}, std::string_view colorByType = {});

    void play() { start(); } ///< until it is stopped
    void shack();            ///< a single burst

    void stopParticle() { stopAndRemove(1s); }
};
