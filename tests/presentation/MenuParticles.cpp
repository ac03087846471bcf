/*
 * Checks the particles that fly across the menu and the flames of the summoning screen. A
 * UiParticle flies to its target, reports the landing, puffs and removes itself from its parent.
 * Time is stepped by hand, with checks placed shortly before and after each expected moment.
 */
#include "presentation/ParticleAnimation.h"
#include "presentation/PresentationTest.h"
#include "presentation/UiParticle.h"

namespace {
struct MenuParticles : PresentationTest {
    Ref<UiParticle> coin = game->addChild(make<UiParticle>("coin"));
};

TEST_F(MenuParticles, AFlightLandsAfterASecondPuffsAndIsGoneASecondLater)
{
    // Starts at 0, so a landing that never came would fail the comparison with 40.
    double speedOnLanding = 0;
    coin->to(284, 105, nullptr, [&] {
        heard.push_back("landed");
        // Read inside the callback, because the puff raises the speed to 200 right after it
        // returns.
        speedOnLanding = coin->emitter.speed.value;
    });
    stepFrames(0.8s);
    EXPECT_DOUBLE_EQ(coin->x(), 284) << "the way across is shorter";
    EXPECT_TRUE(heard.empty());
    stepFrames(0.25s);
    EXPECT_EQ(heard, Heard{"landed"});
    EXPECT_EQ(speedOnLanding, 40);
    EXPECT_EQ(coin->emitter.speed.value, 200) << "it puffs after it has told";
    EXPECT_FALSE(coin->emitting());
    EXPECT_EQ(game->childCount(), 1u);
    stepFrames(1.05s);
    EXPECT_EQ(game->childCount(), 0u);
}

TEST_F(MenuParticles, AHeldOneWaitsBeforeItFlies)
{
    coin->holdAndGoTo(0, 100, nullptr, hear("landed"));
    // The wait takes about a second and the flight another, so it lands shortly before 2.1 s.
    stepFrames(0.95s);
    EXPECT_EQ(coin->y(), 0);
    stepFrames(1.15s);
    EXPECT_EQ(heard, Heard{"landed"});
}

TEST_F(MenuParticles, OffTheStageItStopsAndStillTellsOnce)
{
    // At 0.5 s the first round is taken off during its wait and the second in mid-flight.
    for (const bool waits : {true, false}) {
        // This reference keeps the particle alive after its removal, so its state can still be
        // read.
        const Ref<UiParticle> held = game->addChild(make<UiParticle>("exp"));
        waits ? held->holdAndGoTo(30, 135, nullptr, hear("over")) : held->to(30, 135, nullptr, hear("over"));
        stepFrames(0.5s);
        held->removeFromParent();
        EXPECT_FALSE(held->emitting());
        EXPECT_FALSE(held->onClock());
        stepFrames(3s);
        EXPECT_FALSE(held->ended()) << "nothing removes it later";
        EXPECT_EQ(heard, Heard{"over"});
        heard.clear();
    }
}

TEST_F(MenuParticles, TheKindOfSummoningColoursTheFlames)
{
    const auto own = make<ParticleAnimation>("bluefire", "summon_5_gems")->emitter.startColour;
    const auto low = make<ParticleAnimation>("bluefire", "summon_low")->emitter.startColour;
    const auto high = make<ParticleAnimation>("bluefire", "summon_50_gems")->emitter.startColour;
    EXPECT_EQ(own[0].value, 1) << "the configuration's own, which is plain white without its file";
    // The low kind changes channel 2 and the high kind channel 0, while channel 3 keeps the
    // configured value.
    EXPECT_EQ(low[2].value, 0.8);
    EXPECT_EQ(low[2].variance, 0);
    EXPECT_EQ(high[0].value, 0.8);
    EXPECT_EQ(high[0].variance, 0.1);
    EXPECT_EQ(low[3].value, own[3].value);
}
}
