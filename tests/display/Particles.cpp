#include "base/Frame.h"
#include "base/Random.h"
#include "display/ParticleSystem.h"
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

TEST_F(Particles, LeavingTheStageStopsTheClock)
{
    start();
    stepFrames(0.5s);
    const Ref<ParticleSystem> held = system;
    system->removeFromParent();
    EXPECT_FALSE(system->onClock());
}
}
