#include "battle/Done.h"
#include "display/Image.h"
#include "kit/KitTest.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

struct WaitingOnce : KitTest {
    Done done(std::string what) { return {what, owner, hear(what)}; }
    Ref<Object> owner = make<Object>();
};

TEST_F(WaitingOnce, OnlyTheFirstCallCounts)
{
    const std::vector<Done> copies(2, done("flight"));
    EXPECT_THAT(Done::waiting(), ElementsAre("flight"));
    for (const Done& copy : copies) copy();
    EXPECT_EQ(heard, Heard{"flight"});
    EXPECT_THAT(Done::waiting(), IsEmpty());
}

TEST_F(WaitingOnce, GoesOnWhenWhatItWaitedForWasCutShort)
{
    const auto picture = make<Quad>(1, 1);
    tween(picture, 1s).to(prop::x, 1).then(owner, done("flight"));
    frame();
    stopTweens(picture);
    EXPECT_EQ(heard, Heard{});
    frames(2);
    EXPECT_EQ(heard, Heard{"flight"});
}

TEST_F(WaitingOnce, AnEndedOwnerHearsNothing)
{
    {
        const Done flight = done("flight");
        owner->destroy();
        flight();
    }
    frames(2);
    EXPECT_EQ(heard, Heard{});
    EXPECT_THAT(Done::waiting(), IsEmpty());
}

TEST_F(WaitingOnce, SeveralAreDoneWithTheLast)
{
    Done first, second;
    {
        AllDone all(done("all"));
        all.one("at once")();
        first = all.one("first");
        second = all.one("second");
    }
    second();
    second();
    EXPECT_EQ(heard, Heard{});
    first();
    EXPECT_EQ(heard, Heard{"all"});
}

TEST_F(WaitingOnce, NothingToWaitForIsDoneAtOnce)
{
    {
        const AllDone nothing(done("all"));
    }
    EXPECT_EQ(heard, Heard{"all"});
}
