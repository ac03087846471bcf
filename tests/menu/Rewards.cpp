#include "menu/MenuTest.h"
#include "menu/rewards/AnimationCall.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
using A = AnimationCall;

struct Rewards : MenuTest {
    Rewards()
    {
        auto& words = WordDataManager::WordCode;
        words.yougot = "You got";
        words.upto = "up to";
        words.increaseto = "increased to";
        page->background(make<UIColor>()->initWithColor(0xFFFFFF));
        page->initWithFrame(MainScreen::FRAME_FIX);
        root->view()->addChild(page);
        root->view()->addChild(overlay);
        frame();
    }
    ~Rewards() override { WordDataManager::core().language(WordDataManager::ENGLISH); }

    /// Whether a touch reaches the page below the overlay.
    bool open() { return game->hit({320, 900}) && game->hit({320, 900})->isInside(page); }

    static Ref<Texture> card() { return Texture::fromBitmap(Bitmap(10, 10)); }

    Ref<UIView> page = make<UIView>();
    A* overlay = A::getInstance();
};

TEST_F(Rewards, EachRunsItsLengthAndEndsOnce)
{
    const struct {
        const char* name;
        Seconds length;
        std::function<void(Callback<>)> play;
    } cases[]{
        {"item", 3s, [this](auto done) { overlay->playAnimation(A::GETITEM, "gem", {"gem"}, {2}, done); }},
        {"card", 3s, [this](auto done) { overlay->playAnimation(A::GETCARD, "", {"243"}, {0}, done); }},
        {"clear", 8.15s, [this](auto done) { overlay->playAnimation(A::SERIES_CLEAR, "", {}, {}, done); }},
        {"result", 5.1s, [this](auto done) { overlay->playAnimation(A::ENHANCE, "", {"card150"}, {0}, done); }},
        {"enhance", 8.7s,
         [this](auto done) {
             overlay->playEnhanceAnimation(card(), {nullptr, card()}, done);
         }},
        {"evolve", 19.2s, [this](auto done) { overlay->playEvolveAnimation(card(), card(), {}, done); }},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        heard.clear();
        EXPECT_TRUE(open());
        each.play(hearing("done"));
        EXPECT_FALSE(open());
        stepFrames(each.length - 50ms);
        EXPECT_FALSE(open());
        EXPECT_THAT(heard, IsEmpty());
        stepFrames(100ms);
        EXPECT_TRUE(open());
        stepFrames(10s);
        EXPECT_THAT(heard, ElementsAre("done"));
    }
}

TEST_F(Rewards, FollowEachOtherWithoutAGap)
{
    const auto second = [this] {
        EXPECT_TRUE(open()) << "the overlay is free";
        overlay->playAnimation(A::ENHANCE, "", {"cardskillup"}, {0}, hearing("second"));
    };
    overlay->playAnimation(A::ENHANCE, "", {"card150"}, {0}, {listener, second});
    for (int i = 0; i < 600; ++i) {
        EXPECT_FALSE(open());
        stepFrame(1.0s / 60);
    }
    stepFrames(300ms);
    EXPECT_THAT(heard, ElementsAre("second"));
}

TEST_F(Rewards, OneThatIsInterruptedEndsAtOnce)
{
    overlay->playGetCardAnimation(1, hearing("first"));
    overlay->playGetCardAnimation(2, hearing("second"));
    EXPECT_THAT(heard, ElementsAre("first"));
    stepFrames(4s);
    EXPECT_THAT(heard, ElementsAre("first", "second"));
}

TEST_F(Rewards, EndWithTheirMenu)
{
    const auto caller = make<Object>();
    overlay->playGetCardAnimation(1, {caller, hear("told")});
    root->view()->removeChild(overlay);
    caller->destroy();
    stepFrames(50ms);
    root->view()->addChild(overlay);
    EXPECT_TRUE(open()) << "the next menu finds it free";
    EXPECT_THAT(heard, IsEmpty());

    root->view()->destroyChildren();
    EXPECT_FALSE(A::getInstance()->ended());
}

TEST_F(Rewards, SayWhatThePlayerGot)
{
    const struct {
        const char* language;
        int amount;
        const char* text;
    } items[]{
        {"en", 1, "You got 1 gem."},
        {"en", 1500, "You got 1,500 gems."},
        {"en", -1, "You got exp!"},
        {"th", 1500, "You got 1,500 gem"},
    };
    for (const auto& each : items) {
        WordDataManager::core().language(each.language);
        overlay->playGetItemAnimation("gem", "gem", each.amount);
        EXPECT_TRUE(shows(each.text)) << each.text;
    }
    overlay->playGetCardAnimation(243);
    EXPECT_TRUE(shows("You got Tytus"));

    overlay->playClearAnimation(A::LEVEL_UP, {"cost"}, {14});
    EXPECT_TRUE(shows("Cost increased to 14"));
    overlay->playClearAnimation(A::LEVEL_UP, {"cost", "energy"}, {15, 24});
    EXPECT_TRUE(shows("Cost up to 15"));
    EXPECT_TRUE(shows("Energy up to 24"));
    overlay->playClearAnimation(A::SERIES_CLEAR, {"coin"}, {12000});
    EXPECT_TRUE(shows("+ 12,000"));
}

TEST_F(Rewards, OnlyTheTwoLargePicturesOfAnEvolutionEndWithIt)
{
    const auto before = card(), after = card(), material = card();
    overlay->playEvolveAnimation(before, after, {material});
    stepFrames(20s);
    EXPECT_TRUE(before->disposed());
    EXPECT_TRUE(after->disposed());
    EXPECT_FALSE(material->disposed());
}
}
