#pragma once

#include "presentation/FadingParticles.h"

/// The glow of a skill: 19 doubles the recovery, every other id takes or gives life.
class SkillParticle : public FadingParticles {
public:
    explicit SkillParticle(int skillID);

    void showDoubleRCR(); ///< until it is stopped
    void showLostlife();  ///< for a moment
    void stopParticle() { stop(); }
};
