#include "menu/MenuTest.h"
#include "menu/pages/ExpBarController.h"
#include "menu/pages/ExpVBarController.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
/// From the second picture on: the bar that shows the gain, and the one for what was there before.
constexpr std::size_t gauge = 1, cardBar = 3;

struct ExperienceBars : MenuTest {
    template <class Bar>
    void listen(Bar& bar)
    {
        bar.signalLvUP.add(listener, [this](int level) { heard.push_back("level " + std::to_string(level)); });
    }
};

TEST_F(ExperienceBars, TheGaugeFillsOnceForEachLevelAndTellsOfTheFirst)
{
    const auto bar = make<ExpBarController>(true);
    listen(*bar);
    bar->initExpBar(40, 100, 5);
    EXPECT_NEAR(bar->childAt(gauge)->height(), 119 * 0.4, 0.01);
    bar->setExpRecive(30, 120, 7, hearing("done"));
    stepFrames(3950ms);
    EXPECT_THAT(heard, ElementsAre("level 5"));
    stepFrames(150ms);
    EXPECT_THAT(heard, ElementsAre("level 5", "done"));
    EXPECT_NEAR(bar->childAt(gauge)->height(), 119 * 0.25, 0.01);
}

TEST_F(ExperienceBars, ACardsBarTellsOfEachLevel)
{
    const auto bar = make<ExpVBarController>(400);
    listen(*bar);
    bar->initExpBar(40, 100, 5);
    bar->setExpRecive(30, 120, 7, 50, hearing("done"));
    stepFrames(4100ms);
    EXPECT_THAT(heard, ElementsAre("level 6", "level 7", "done"));
    EXPECT_NEAR(bar->childAt(cardBar)->width(), 100, 0.01);
}

TEST_F(ExperienceBars, AtTheHighestLevelACardsBarIsFull)
{
    const auto bar = make<ExpVBarController>(400);
    bar->initExpBar(40, 100, 49);
    bar->setExpRecive(3, 0, 50, 50);
    stepFrames(3s);
    EXPECT_NEAR(bar->childAt(cardBar)->width(), 400, 0.01);
}

TEST_F(ExperienceBars, ACardsBarThatIsStoppedEndsAtOnce)
{
    const auto bar = make<ExpVBarController>(400);
    listen(*bar);
    bar->initExpBar(0, 100, 5);
    bar->setExpRecive(50, 100, 7, 50, hearing("done"));
    stepFrames(1200ms); // the pause after the first level
    bar->forceStopPlayAnimation();
    stepFrames(5s);
    EXPECT_THAT(heard, ElementsAre("level 6", "done"));
    EXPECT_NEAR(bar->childAt(cardBar)->width(), 200, 0.01);
}

TEST_F(ExperienceBars, ABarThatHasEndedTellsNothing)
{
    const auto bar = make<ExpVBarController>();
    listen(*bar);
    bar->initExpBar(0, 100, 5);
    bar->setExpRecive(50, 100, 7, 50, hearing("done"));
    stepFrames(500ms);
    bar->dispose();
    stepFrames(5s);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(ExperienceBars, PreviewsAGainBehindWhatIsThere)
{
    const auto bar = make<ExpVBarController>(400);
    bar->initExpBar(40, 100, 5);
    bar->previewExpRecive(80, 100, 5);
    EXPECT_NEAR(bar->childAt(cardBar)->width(), 320, 0.01);
    EXPECT_NEAR(bar->childAt(cardBar + 1)->width(), 160, 0.01);
    bar->previewExpRecive(10, 100, 6);
    EXPECT_NEAR(bar->childAt(cardBar)->width(), 40, 0.01);
    EXPECT_NEAR(bar->childAt(cardBar + 1)->width(), 0, 0.01);
}
}
