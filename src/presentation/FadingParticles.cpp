#include "presentation/FadingParticles.h"

void FadingParticles::stopAndRemove(Seconds fading)
{
    stop();
    next(fading, [this] { destroy(); });
}

void FadingParticles::next(Seconds delay, std::function<void()> step)
{
    cancel(_next);
    _next = after(delay, this, std::move(step));
}

void FadingParticles::notifyStage(bool added)
{
    if (!added) {
        stop();
        cancelAndClear(_next);
    }
    ParticleSystem::notifyStage(added);
}
