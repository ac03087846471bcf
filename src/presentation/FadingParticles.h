#pragma once

#include "display/ParticleSystem.h"

/// Particles that take themselves away once they have faded. Off the stage they emit nothing more, and what they had
/// still to do is forgotten.
class FadingParticles : public ParticleSystem {
public:
    using ParticleSystem::ParticleSystem;

protected:
    /// Emits no more, and ends the system after this time.
    void stopAndRemove(Seconds fading);

    /// Does something later, in place of what was to come until now.
    void next(Seconds delay, std::function<void()> step);

    void notifyStage(bool added) override;

private:
    TimerId _next = 0;
};
