#include "base/Frame.h"
#include "display/FontBook.h"
#include "kit/Button.h"
#include "kit/CloseButtonCircleRound.h"
#include "kit/DrawingUtils.h"
#include "kit/LoadingSpinner.h"
#include "kit/Markup.h"
#include "kit/Popup.h"

#include <gtest/gtest.h>

namespace {
struct Widgets : testing::Test {
    Widgets()
    {
        fontBook::add("Arial", "/usr/share/fonts/truetype/lato/Lato-Medium.ttf");
        PlexorFramework::theme = std::make_shared<BootstrapTheme>();
        style->fontSize = 20; // lines are 24 high
    }
    ~Widgets() override { stage->destroy(); }

    void frame()
    {
        stage->tick(1 / 60.0);
        stage->raiseRenderEvent();
    }
    void touch(Touch::Phase phase, double x, double y) { stage->touch(phase, {x, y}); }

    template <class... Args>
    Ref<Label> label(Args... args)
    {
        return make<Label>(args..., style);
    }

    std::shared_ptr<FontStyle> style = std::make_shared<FontStyle>();
    Ref<Stage> stage = make<Stage>(640, 960);
};

TEST_F(Widgets, ALabelShrinksAndThenLosesItsEndUntilItHasFewEnoughLines)
{
    const auto text = label("The cascade is your attack");
    text->resizeMode(Label::RESIZE_AUTO_FIXWIDTH);
    text->width(150);
    const auto shown = [&] {
        text->updateIfInvalid();
        return text->textField()->text();
    };
    EXPECT_EQ(shown(), "The cascade is y");
    text->truncateTail = true;
    text->invalid();
    EXPECT_EQ(shown(), "The cascade is ...");
    text->text("&lt;The cascade&gt; &amp;&amp;&amp;&amp; more");
    EXPECT_EQ(shown(), "<The cascade>...");
    text->text("The cascade is your attack");
    text->autoShrinkMinimumFontSize(10);
    EXPECT_EQ(shown(), "The cascade is your attack");
    EXPECT_LT(text->textField()->fontSize(), 14);
    EXPECT_EQ(text->fontSize(), 20);
    text->line(2);
    EXPECT_EQ(shown(), "The cascade is your attack");
    EXPECT_EQ(text->textField()->fontSize(), 20);

    text->fontSize(8);
    EXPECT_EQ(text->autoShrinkMinimumFontSize(), 8);
    text->autoShrinkMinimumFontSize(12);
    EXPECT_EQ(text->autoShrinkMinimumFontSize(), 8);
    text->resizeMode("unknown");
    EXPECT_EQ(shown(), "");
}

TEST_F(Widgets, ALabelCutsALongTextWithoutStoppingTheGame)
{
    std::string letter;
    for (int i = 0; i < 2000; ++i) letter += "waves ";
    const auto text = label(letter);
    text->resizeMode(Label::RESIZE_AUTO_FIXWIDTH);
    text->width(150);
    text->line(3);
    const auto before = std::chrono::steady_clock::now();
    text->updateIfInvalid();
    EXPECT_LT(std::chrono::steady_clock::now() - before, 1s);
    EXPECT_EQ(text->textField()->layout().lines().size(), 3u);
}

TEST_F(Widgets, ALabelMeasuresItsTextWithRoomAroundIt)
{
    const auto empty = label(""), one = label("one"), two = label("one<br/>two");
    two->line(2);
    const double border = 20 * fontBook::find("Arial")->descent() + 2; // above the first line and below the last
    EXPECT_NEAR(empty->height(), 24 + 2 * border, 0.01);
    EXPECT_GT(empty->width(), 4);
    one->updateIfInvalid();
    EXPECT_NEAR(one->width(), one->textField()->width() + 4, 0.01);
    EXPECT_NEAR(two->height() - one->height(), 24, 0.01);

    one->registerationPoint("center");
    EXPECT_NEAR(one->contentBounds().x, -one->width() / 2, 0.01);
    one->resizeMode(Label::RESIZE_NONE);
    one->width(200);
    one->height(100);
    const auto middle = [&] {
        one->updateIfInvalid();
        return one->textField()->y() + one->textField()->height() / 2;
    };
    EXPECT_NEAR(middle(), 12 + border, 0.01);
    one->baseLine(Label::BASELINE_MIDDLE);
    EXPECT_NEAR(middle(), 50, 0.01);
    one->baseLine(Label::BASELINE_BOTTOM);
    EXPECT_NEAR(middle(), 100 - 12 - border, 0.01);
}

TEST_F(Widgets, MarkupSurvivesWhateverComes)
{
    const struct {
        std::string given, expected;
    } cases[] = {
        {"a<br/>b<br>c\nd", "a\nb\nc\nd"},
        {"<b>HP</b> &lt; 5 &amp; &#65;&#x42;", "HP < 5 & AB"},
        {"1 < 2 & 3 > 2; &what;", "1 < 2 & 3 > 2; &what;"},
        {"cut <br", "cut "},
        {"<a href='x'>link</a>&#99999999999;", "link&#99999999999;"},
        {"&", "&"},
        {"<", "<"},
    };
    for (const auto& [given, expected] : cases) EXPECT_EQ(markup::toPlain(given), expected);
    const std::string foreign = "<b>&lt;\"ก<br/>";
    EXPECT_EQ(markup::toPlain(markup::fromPlain(foreign)), foreign);
}

TEST_F(Widgets, AButtonFollowsItsCaption)
{
    const auto button = make<Button>(PlexorFramework::theme->button_primary, "OK", Button::ALIGN_CENTER);
    stage->addChild(button);
    frame();
    const double natural = button->width();
    EXPECT_EQ(natural, button->label()->width() + 16);
    EXPECT_EQ(button->contentBounds().x, std::floor(0.5 - natural / 2));
    button->width(300);
    EXPECT_EQ(button->width(), 300);
    button->autoSize();
    EXPECT_EQ(button->width(), natural);
    button->text("Cancel");
    EXPECT_GT(button->width(), natural);
}

TEST_F(Widgets, AButtonShowsThePointerAndTellsOfClicksAlsoWhileDisabled)
{
    const auto& theme = *PlexorFramework::theme;
    const auto button = stage->addChild(make<Button>(theme.button_primary, "OK"));
    int clicks = 0;
    button->clicked().add(nullptr, [&] { ++clicks; });
    frame();
    touch(Touch::hover, 10, 10);
    EXPECT_EQ(button->filters(), theme.buttonstate_over_filter);
    touch(Touch::hover, 500, 10);
    EXPECT_TRUE(button->filters().empty());
    touch(Touch::began, 10, 10);
    EXPECT_EQ(button->filters(), theme.buttonstate_down_filter);
    touch(Touch::moved, 500, 10);
    EXPECT_TRUE(button->filters().empty());
    touch(Touch::ended, 500, 10);
    EXPECT_EQ(clicks, 0);

    button->enabled(false);
    touch(Touch::began, 10, 10);
    EXPECT_EQ(button->filters(), theme.buttonstate_disable_filter);
    touch(Touch::ended, 10, 10);
    EXPECT_EQ(clicks, 1);
    button->enabled(true);
    EXPECT_TRUE(button->filters().empty());
}

TEST_F(Widgets, AFillFollowsAStyleThatIsChangedBehindItsBack)
{
    const auto shared = std::make_shared<FillStyle>();
    const auto fill = stage->addChild(make<Fill>(shared));
    fill->width(50);
    fill->height(20);
    frame();
    EXPECT_TRUE(fill->filters().empty());
    shared->filters = {InnerGlow{}};
    frame();
    EXPECT_TRUE(fill->filters().empty()) << "nothing asked for a layout";
    stage->invalidate();
    frame();
    EXPECT_EQ(fill->filters().size(), 1u);
}

TEST_F(Widgets, ASpinnerTurnsOnlyOnTheStage)
{
    const auto spinner = make<LoadingSpinner>(0xFFFFFF, 7);
    EXPECT_EQ(spinner->childAt(6)->alpha(), 1);
    EXPECT_NEAR(spinner->childAt(5)->rotation(), degrees(-51), 1e-9);
    stepFrames(1s);
    EXPECT_EQ(spinner->rotation(), 0);
    stage->addChild(spinner);
    stepFrame(65ms);
    stepFrame(65ms);
    EXPECT_NEAR(spinner->rotation(), degrees(2 * 360 / 7.0), 1e-9);
    spinner->removeFromParent();
    stepFrames(1s);
    EXPECT_NEAR(spinner->rotation(), degrees(2 * 360 / 7.0), 1e-9);
}

TEST_F(Widgets, APopupCentresItsContentAndClosesByItsCross)
{
    const auto popup = make<Popup>(DrawingUtils::getRectSprite(100, 51), PlexorFramework::theme->fill_white_popup, true,
                                   PlexorFramework::theme->fill_dim_black);
    popup->width(640);
    popup->height(960);
    stage->addChild(popup);
    frame();
    EXPECT_EQ(popup->content()->x(), 270);
    EXPECT_EQ(popup->content()->y(), 455);
    EXPECT_TRUE(stage->touch(Touch::began, {5, 5})) << "the dim swallows touches";
    touch(Touch::ended, 5, 5);
    touch(Touch::began, 390, 435);
    touch(Touch::ended, 390, 435);
    EXPECT_EQ(popup->stage(), nullptr);

    popup->content(DrawingUtils::getRectSprite(800, 10));
    stage->addChild(popup);
    frame();
    EXPECT_EQ(popup->content()->x(), -80);
}

TEST_F(Widgets, WidgetsSettleInsteadOfLayingOutForEver)
{
    const auto button = make<Button>(PlexorFramework::theme->button_primary, "OK");
    const auto popup = make<Popup>(button, PlexorFramework::theme->fill_white_popup);
    popup->width(640);
    stage->addChild(popup);
    for (int i = 0; i < 3; ++i) frame();
    int events = 0;
    stage->renderEvent().add(nullptr, [&] { ++events; });
    for (int i = 0; i < 3; ++i) frame();
    EXPECT_EQ(events, 0);
}

TEST_F(Widgets, ASkinButtonFadesTowardsThePointersState)
{
    const auto button = stage->addChild(make<CloseButtonCircleRound>());
    const auto settled = [&] {
        for (int i = 0; i < 40; ++i) frame();
        return std::round(button->skin()->alpha() * 100) / 100;
    };
    touch(Touch::hover, 18, 18);
    EXPECT_EQ(settled(), 0.6);
    touch(Touch::began, 18, 18);
    EXPECT_EQ(settled(), 0.4);
    button->focus(true);
    touch(Touch::ended, 18, 18);
    EXPECT_EQ(settled(), 0.4);
    button->focus(false);
    EXPECT_EQ(button->skin()->alpha(), 1);
    button->enabled(false);
    touch(Touch::hover, 18, 18);
    EXPECT_EQ(settled(), 1);
}

TEST_F(Widgets, OnlyTheHitPartOfASkinTakesTouches)
{
    const auto skin = make<Container>();
    skin->addChild(DrawingUtils::getRectSprite(100, 100));
    skin->addChild(DrawingUtils::getRectSprite(20, 20, 0, 80, 80))->name("hit");
    const auto button = stage->addChild(make<AlphaButton>(skin));
    int clicks = 0;
    button->clicked().add(nullptr, [&] { ++clicks; });
    for (const double place : {10, 90}) {
        touch(Touch::began, place, place);
        touch(Touch::ended, place, place);
    }
    EXPECT_EQ(clicks, 1);
}
}
