// Steps many tweens and particles and prints what a frame costs.

#include "display/Image.h"
#include "display/ParticleSystem.h"

#include <cstdio>
#include <ctime>

namespace {
constexpr int tweens = 20000, particles = 5000, frames = 120;
constexpr Seconds frame = 1.0s / 60;

double milliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

double costPerFrame(AnimationClock& clock)
{
    clock.advance(frame);
    const double before = milliseconds();
    for (int i = 0; i < frames; ++i) clock.advance(frame);
    return (milliseconds() - before) / frames;
}
}

int main()
{
    AnimationClock tweening;
    std::vector<Ref<Quad>> nodes;
    for (int i = 0; i < tweens; ++i) {
        nodes.push_back(make<Quad>(10, 10));
        tween(tweening, nodes.back(), 10s).to(prop::x, i).to(prop::alpha, 0.5);
    }
    const double tweenCost = costPerFrame(tweening);

    AnimationClock bursting;
    ParticleEmitter emitter;
    emitter.maxParticles = particles;
    emitter.lifespan = {1, 0.2};
    emitter.speed = {100, 50};
    emitter.angle = {0, 180};
    emitter.radialAcceleration = {20, 10};
    const auto system = make<ParticleSystem>(emitter, nullptr);
    system->start({}, bursting);
    for (int i = 0; i < 90; ++i) bursting.advance(frame);
    const double particleCost = costPerFrame(bursting);

    const double budget = frame.count() * 1000 / 5;
    std::printf("%d tweens      %.3f ms per frame\n", tweens, tweenCost);
    std::printf("%zu particles    %.3f ms per frame\n", system->particleCount(), particleCost);
    std::printf("together %.3f ms, a fifth of a frame is %.3f ms\n", tweenCost + particleCost, budget);
    return tweenCost + particleCost < budget ? 0 : 1;
}
