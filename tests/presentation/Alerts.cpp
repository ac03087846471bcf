/*
 * Checks the popups, spinner and freeze of ArdentideUtil, which are shown on the native stage and
 * hold back touches to the game. Each stage has a gate, and the tests read both gates while waits
 * are opened and lifted in various orders. Answers are given by tapping the button texts.
 */
#include "presentation/ArdentideUtil.h"
#include "presentation/PresentationTest.h"

namespace {
struct Alerts : PresentationTest {
    bool gameOpen() const { return game->gate().open(); }
    bool alertsOpen() const { return native->gate().open(); }
    // Owner of the callbacks; once it is destroyed they are no longer called.
    Ref<Object> page = make<Object>();
};

TEST_F(Alerts, TheGameTakesNoTouchUntilTheLastAlertIsAnswered)
{
    // The inner alert opens while the first one is still being answered. If closing the first
    // simply opened the gate, the game would take touches under the second.
    ArdentideUtil::confirm("Sell it?", {page, [&] { ArdentideUtil::alert("Sold", {page, hear("sold")}, "Fine"); }});
    EXPECT_FALSE(gameOpen());
    EXPECT_TRUE(alertsOpen());
    tapText(*native, "OK");
    EXPECT_TRUE(ArdentideUtil::isAlertPopup()) << "the question's own callback has opened the next one";
    EXPECT_FALSE(gameOpen());
    tapText(*native, "Fine");
    EXPECT_EQ(heard, Heard{"sold"});
    EXPECT_FALSE(ArdentideUtil::isAlertPopup());
    EXPECT_TRUE(gameOpen());
}

TEST_F(Alerts, AQuestionTellsEachAnswer)
{
    // Both callbacks are passed each time, so the list also shows that the other one stayed
    // silent.
    for (const char* answer : {"OK", "Cancel"}) {
        ArdentideUtil::confirm("Sell it?", {page, hear("yes")}, {page, hear("no")});
        tapText(*native, answer);
    }
    EXPECT_EQ(heard, (Heard{"yes", "no"}));
}

TEST_F(Alerts, EachWaitLiftsOnlyItself)
{
    ArdentideUtil::alert("Hello");
    ArdentideUtil::freeze();
    // Shown twice and hidden twice; the gate is checked after the second hide.
    ArdentideUtil::showSpinner();
    ArdentideUtil::showSpinner("Still loading");
    ArdentideUtil::unFreeze();
    EXPECT_FALSE(alertsOpen()) << "the spinner is up";
    ArdentideUtil::hideSpinner();
    ArdentideUtil::hideSpinner();
    EXPECT_TRUE(alertsOpen());
    EXPECT_FALSE(gameOpen()) << "the alert is up";
    tapText(*native, "OK");
    EXPECT_TRUE(gameOpen());

    ArdentideUtil::freeze();
    ArdentideUtil::showSpinner();
    ArdentideUtil::hideSpinner();
    EXPECT_FALSE(gameOpen()) << "still frozen";
    ArdentideUtil::unFreeze();
    EXPECT_TRUE(gameOpen());
}

TEST_F(Alerts, AnAlertOutlivesItsPageAndShowsForeignTextsAsTheyAre)
{
    ArdentideUtil::alert("<br/>5 < 7 &amp;", {page, hear("told")});
    EXPECT_TRUE(find(*native, "<br/>5 < 7 &amp;"));
    // The alert stays on screen and can be answered, but the callback of the destroyed page must
    // not run.
    page->destroy();
    tapText(*native, "OK");
    EXPECT_TRUE(heard.empty());
    EXPECT_TRUE(gameOpen());
}

TEST_F(Alerts, FollowTheWindow)
{
    ArdentideUtil::alert("Hello");
    const auto middle = [this] {
        // The position is read after a render event, so that the layout has caught up with the new
        // size.
        native->raiseRenderEvent();
        const Rect text = find(*native, "Hello")->bounds(nullptr);
        return text.x + text.width / 2;
    };
    EXPECT_NEAR(middle(), 320, 1);
    native->resize(320, 480);
    EXPECT_NEAR(middle(), 160, 1);
    tapText(*native, "OK");
    EXPECT_FALSE(ArdentideUtil::isAlertPopup());
}

TEST_F(Alerts, AreAsLargeAsTheGameInAnyWindow)
{
    const struct {
        // The last number is the smaller of width / 640 and height / 960. For 1280 x 720 these are
        // 2 and 0.75, so the box is 580 * 0.75 = 435 wide although the device scale is 2.
        double width, height, game;
    } windows[] = {{320, 480, 0.5}, {480, 800, 0.75}, {640, 960, 1}, {1080, 2340, 1.6875}, {1280, 720, 0.75}};
    for (const auto& [width, height, game] : windows) {
        SCOPED_TRACE(width);
        const double scale = width / 640;
        UIScreen::initDeviceFrame(640, height / scale, scale);
        PlexorFramework::theme = std::make_shared<BootstrapTheme>(scale > 0.5);
        native->resize(width, height);
        ArdentideUtil::alert("Hello");
        native->raiseRenderEvent();
        // The newest popup is the last child of the stage, which holds because each round answers
        // its own before the next begins.
        const Rect box = dynamic_cast<Container&>(*native->children().back()).children().at(1)->bounds(nullptr);
        EXPECT_NEAR(box.width, 580 * game, 1);
        EXPECT_NEAR(box.middle().x, width / 2, 1);
        EXPECT_NEAR(box.middle().y, height / 2, 1);
        tapText(*native, "OK");
    }
}
}
