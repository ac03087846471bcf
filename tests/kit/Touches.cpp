#include "KitTest.h"

#include "display/Image.h"
#include "kit/InputHold.h"
#include "kit/TouchComposer.h"
#include "kit/UIImageButton.h"
#include "kit/UIViewHelper.h"

#include <sstream>

namespace {
using Event = UITouchEvent;

struct Touches : KitTest {
    Touches()
    {
        game->addChild(icon);
        icon->moveTo(100, 100);
    }

    /// Hears the names of all events that an icon's responder tells.
    void follow(UITouchResponder& responder)
    {
        static const char* const names[] = {"began",  "end",        "hover",     "move", "inside", "outside", "out",
                                            "backin", "endoutside", "endinside", "TAP",  "cancel", "off",     "on"};
        for (int type = 0; type < Event::types; ++type)
            responder.addEventListener(Event::Type(type), icon, hear(names[type]));
        icon->touched().add(
            icon, [this, &responder](const Touch& touch) { UIViewHelper::processTouch(*icon, responder, touch); });
    }

    /// Plays "began 50,50; moved 58,50; ended 58,50", in the icon's coordinates.
    void play(const std::string& script)
    {
        std::istringstream steps(script);
        std::string phase;
        char comma;
        for (double x, y; steps >> phase >> x >> comma >> y; steps.ignore())
            touch(phase == "began" ? Touch::began : phase == "moved" ? Touch::moved : Touch::ended, 100 + x, 100 + y);
    }

    std::string story()
    {
        std::string all;
        for (const auto& event : std::exchange(heard, {})) all += (all.empty() ? "" : " ") + event;
        return all;
    }

    Ref<Quad> icon = make<Quad>(100, 100);
};

TEST_F(Touches, BecomeTapsAndDrags)
{
    UITouchResponder responder;
    follow(responder);
    const struct {
        const char* script;
        const char* story;
    } cases[] = {
        {"began 50,50; ended 50,50", "began endinside TAP end"},
        {"began 50,50; moved 58,50; ended 58,50", "began inside move endinside TAP end"},
        {"began 50,50; moved 58.01,50; moved 50,50; ended 50,50", "began cancel inside move inside move endinside end"},
        {"began 96,50; moved 102,50; moved 103,50; moved 96,50; ended 96,50",
         "began out outside move outside move inside move endinside TAP end"},
        {"began 96,50; moved 102,50; ended 102,50", "began out outside move endoutside end"},
        {"began 150,50; moved 50,50; ended 50,50", ""},
    };
    for (const auto& c : cases) {
        play(c.script);
        EXPECT_EQ(story(), c.story) << c.script;
    }

    UIScreen::initDeviceFrame(640, 960, 2);
    play("began 50,50; moved 66,50; ended 66,50");
    EXPECT_EQ(story(), "began inside move endinside TAP end") << "dense screens forgive as many pixels more";
}

TEST_F(Touches, AnObjectThatTheFingerCarriesAlongIsNotTapped)
{
    UITouchResponder responder;
    follow(responder);
    touch(Touch::began, 150, 150);
    for (int i = 1; i <= 5; ++i) {
        touch(Touch::moved, 150, 150 + 2 * i);
        icon->y(100 + 2 * i); // a list follows
    }
    touch(Touch::ended, 150, 160);
    EXPECT_EQ(story(), "began inside move inside move inside move inside move cancel inside move endinside end");
}

TEST_F(Touches, EndForAllThatTheyBeganOnWhateverLeavesTheStage)
{
    const auto button = game->addChild(make<Container>());
    const auto label = button->addChild(make<Quad>(300, 300));
    make<TouchComposer>(button)->initAsAlphaButton()->click(button, hear("click"));
    make<TouchComposer>(label)->initAsAlphaButton()->click(button, hear("label"));
    touch(Touch::began, 50, 50);
    EXPECT_EQ(button->alpha(), 0.5);
    label->removeFromParent();
    button->addChild(make<Quad>(300, 300));
    touch(Touch::ended, 50, 50);
    EXPECT_EQ(story(), "click") << "what was taken off is not tapped";
    EXPECT_EQ(button->alpha(), 1);
    EXPECT_EQ(label->alpha(), 1);

    touch(Touch::began, 50, 50);
    button->destroyChildren();
    button->addChild(make<Quad>(300, 300));
    touch(Touch::ended, 50, 50);
    EXPECT_EQ(story(), "click");
}

TEST_F(Touches, ATapCanBeTakenAwayByItsListener)
{
    UITouchResponder responder;
    follow(responder);
    responder.addEventListener(Event::TOUCH_BEGAN, icon, [&] { responder.tabCancel = true; });
    play("began 50,50; ended 50,50");
    EXPECT_EQ(story(), "began endinside end");
}

TEST_F(Touches, AComposerCallsBackInOrder)
{
    const auto composer = make<TouchComposer>(icon)
                              ->initAsButtonWithBehavior(icon, hear("press"), hear("release"))
                              ->mouseDown(icon, hear("down"))
                              ->mouseUp(icon, hear("up"))
                              ->mouseMove(icon, hear("move"))
                              ->click(icon, hear("click"));
    Object::reap(); // the icon keeps its composer
    play("began 50,50; ended 50,50");
    EXPECT_EQ(story(), "press down click release up");
    play("began 50,50; moved 70,50; moved 80,50; ended 80,50");
    EXPECT_EQ(story(), "press down release move move up");
    play("began 96,50; moved 101,50; ended 101,50");
    EXPECT_EQ(story(), "press down move release up");

    // A long press takes the tap, and with it the effect at the end.
    touch(Touch::began, 150, 150);
    composer->touchResponder()->tabCancel = true;
    touch(Touch::ended, 150, 150);
    EXPECT_EQ(story(), "press down up");

    composer->stop();
    play("began 50,50; ended 50,50");
    EXPECT_EQ(story(), "");
}

TEST_F(Touches, AButtonMayEndItsWholePageFromItsOwnHandler)
{
    const auto page = make<Container>();
    game->addChild(page);
    page->addChild(icon);
    make<TouchComposer>(icon)
        ->initAsAlphaButton()
        ->click(page,
                [&] {
                    heard.push_back("click");
                    page->destroy();
                })
        ->mouseUp(page, hear("up"));
    tap(150, 150);
    Object::reap();
    tap(150, 150);
    EXPECT_EQ(story(), "click");
}

TEST_F(Touches, AnImageButtonShowsItsPressedPictureUntilTheFingerLifts)
{
    const auto rest = Texture::fromBitmap(Bitmap(50, 50)), pressed = Texture::fromBitmap(Bitmap(50, 50));
    const auto button = make<UIImageButton>();
    button->initWithTexture(rest, pressed, true);
    game->addChild(button);
    const auto shown = [&] {
        return static_cast<Image*>(button->childAt(button->childAt(0)->visible() ? 0 : 1))->texture();
    };
    touch(Touch::began, 20, 20);
    touch(Touch::moved, 90, 90);
    EXPECT_EQ(shown(), pressed);
    touch(Touch::ended, 90, 90);
    EXPECT_EQ(shown(), rest);
    touch(Touch::began, 20, 20);
    button->touchable(false);
    EXPECT_EQ(shown(), rest) << "switched off in mid-press";
    touch(Touch::ended, 20, 20);
    button->destroy();
    EXPECT_TRUE(rest->disposed() && pressed->disposed());
}

TEST_F(Touches, AreHeldOffDuringAMovementHoweverItEnds)
{
    const std::pair<const char*, void (*)(Node&, Object&)> endings[] = {
        {"it arrives", [](Node& node, Object&) { completeTweens(&node); }},
        {"it is stopped", [](Node& node, Object&) { stopTweens(&node); }},
        {"another one takes over", [](Node& node, Object&) { tween(&node, 1s).to(prop::y, 0); }},
        {"what moves ends", [](Node& node, Object&) { node.destroy(); }},
        {"its owner ends", [](Node&, Object& owner) { owner.destroy(); }},
    };
    for (const auto& [name, end] : endings) {
        const auto panel = game->addChild(make<Quad>(10, 10));
        const auto owner = make<Object>();
        tween(panel, 1s).to(prop::y, 100).then(owner, InputHold::until([] {}));
        frames(2);
        EXPECT_FALSE(game->gate().open()) << name;
        end(*panel, *owner);
        frame();
        EXPECT_TRUE(game->gate().open()) << name;
    }
}
}
