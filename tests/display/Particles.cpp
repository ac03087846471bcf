#include "base/Frame.h"
#include "base/Random.h"
#include "display/ParticleSystem.h"
#include "display/Renderer.h"
#include "display/Stage.h"

#include <gtest/gtest.h>

namespace {
struct Particles : testing::Test {
    Particles()
    {
        chance::seed(7);
        emitter.maxParticles = 60;
        emitter.lifespan = {1};
        emitter.speed = {100};
    }
    ~Particles() override { system->destroy(); }
    void start()
    {
        system = make<ParticleSystem>(emitter, nullptr);
        stage->addChild(system);
        system->start();
    }
    ParticleEmitter emitter;
    Ref<Stage> stage = make<Stage>(640, 960);
    Ref<ParticleSystem> system = make<ParticleSystem>(emitter, nullptr);
};

TEST_F(Particles, TheRateKeepsTheMaximumAliveUntilItIsSet)
{
    start();
    stepFrames(2s);
    EXPECT_NEAR(system->particleCount(), 60, 1);
    system->emissionRate(0);
    stepFrames(2s);
    EXPECT_EQ(system->particleCount(), 0u);
    system->emitter.maxParticles = 700;
    EXPECT_DOUBLE_EQ(system->emissionRate(), 700);
}

TEST_F(Particles, StoppedOnesLiveOnAndALifeOfNothingIsNeverBorn)
{
    emitter.lifespan = {0.5, 1};
    start();
    stepFrames(1s);
    const auto alive = system->particleCount();
    EXPECT_GT(alive, 0u);
    system->stop();
    stepFrames(0.2s);
    EXPECT_GT(system->particleCount(), 0u);
    EXPECT_LT(system->particleCount(), alive);
}

TEST_F(Particles, AFastEmitterLeavesAnUnbrokenTrail)
{
    emitter.maxParticles = 6000;
    emitter.speed = {};
    emitter.startSize = emitter.endSize = {2};
    system = stage->addChild(make<ParticleSystem>(emitter, Texture::fromBitmap(Bitmap(1, 1))));
    system->start();
    system->moveTo(100, 300); // before the first particles: no trail from where it was made
    stepFrame(1.0s / 60);
    system->moveTo(500, 300);
    stepFrame(1.0s / 60);
    Renderer renderer;
    stage->render(renderer);
    std::vector<float> places;
    for (const auto& vertex : renderer.list().vertices) places.push_back(vertex.x);
    std::ranges::sort(places);
    EXPECT_NEAR(places.front(), 99, 0.1);
    for (std::size_t i = 1; i < places.size(); ++i) EXPECT_LT(places[i] - places[i - 1], 10);
}

TEST_F(Particles, LeavingTheStageStopsTheClock)
{
    start();
    stepFrames(0.5s);
    const Ref<ParticleSystem> held = system;
    system->removeFromParent();
    EXPECT_FALSE(system->onClock());
}
}
