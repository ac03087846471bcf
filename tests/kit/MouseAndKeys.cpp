#include "display/Application.h"
#include "display/FontBook.h"
#include "kit/Button.h"
#include "kit/InputHold.h"
#include "kit/UIScreen.h"
#include "kit/UIScrollView.h"
#include "kit/UIStageText.h"
#include "kit/UIViewHelper.h"

#include <gtest/gtest.h>

#include <SDL.h>

namespace {
/// Mouse and keyboard as the window reports them.
struct MouseAndKeys : testing::Test {
    MouseAndKeys()
    {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        application.emplace("test", 640, 960);
        UIScreen::initDeviceFrame(640, 960);
        fontBook::add("Latin", "/usr/share/fonts/truetype/lato/Lato-Medium.ttf");
    }

    void press(SDL_Keycode key, int modifier = 0, bool held = false)
    {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        event.key.keysym.mod = std::uint16_t(modifier);
        event.key.repeat = held;
        push(event);
    }
    void type(const char* text)
    {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        push(event);
    }
    void turnWheel(int x, int y, float steps)
    {
        SDL_Event event{};
        event.type = SDL_MOUSEMOTION;
        event.motion.x = x;
        event.motion.y = y;
        application->handle(event);
        event = {};
        event.type = SDL_MOUSEWHEEL;
        event.wheel.preciseY = steps;
        push(event);
        for (int i = 0; i < 30; ++i) application->frame(1.0s / 60);
    }
    void push(const SDL_Event& event)
    {
        application->handle(event);
        application->frame(1.0s / 60);
    }

    static Ref<UIStageText> addField(Container& page, double y)
    {
        const auto field = page.addChild(make<UIStageText>());
        field->moveTo(100, y);
        return field;
    }
    static Ref<UIScrollView> addList(Container& page, double height)
    {
        const auto list = make<UIScrollView>();
        list->initWithFrame({400, height});
        list->clipsToBounds(true);
        list->addContent(make<Quad>(400, 2000));
        return page.addChild(list);
    }

    std::optional<Application> application;
};

TEST_F(MouseAndKeys, TabLeadsThroughTheFieldsThatAFingerCouldReach)
{
    Stage& page = *Stage::game();
    const auto email = addField(page, 100), hidden = addField(page, 200), locked = addField(page, 300),
               password = addField(page, 400);
    hidden->visible(false);
    locked->editable(false);
    press(SDLK_TAB);
    type("ann");
    press(SDLK_TAB);
    type("secret");
    press(SDLK_TAB);
    type("bob"); // in place of what stood there
    press(SDLK_TAB, KMOD_SHIFT);
    press(SDLK_END);
    type("!");
    EXPECT_EQ(email->text(), "bob");
    EXPECT_EQ(password->text(), "secret!");
    EXPECT_EQ(hidden->text() + locked->text(), "");

    const auto alert = Stage::native()->addChild(make<Quad>(640, 960));
    press(SDLK_TAB);
    type("lost");
    const auto answer = addField(*Stage::native(), 500);
    press(SDLK_TAB);
    type("42");
    press(SDLK_TAB);
    type("lost");
    EXPECT_EQ(email->text() + password->text(), "bobsecret!");
    EXPECT_EQ(answer->text(), "42");
}

TEST_F(MouseAndKeys, TabLosesNothingOfWhatIsTypedRightBehindIt)
{
    const auto email = addField(*Stage::game(), 100), password = addField(*Stage::game(), 200);
    email->assignFocus();
    SDL_Event tab{};
    tab.type = SDL_KEYDOWN;
    tab.key.keysym.sym = SDLK_TAB;
    application->handle(tab);
    type("secret"); // within the same frame, as password managers do
    EXPECT_EQ(password->text(), "secret");
}

TEST_F(MouseAndKeys, EnterTapsTheButtonOnceAndOnlyWhereAFingerCould)
{
    std::string taps;
    const auto add = [&](Stage& stage, char sign) {
        const auto button = stage.addChild(make<Quad>(100, 100));
        button->touched().add(button, [&taps, sign](const Touch& touch) {
            if (touch.phase == Touch::ended) taps += sign;
        });
        return button;
    };
    const auto field = addField(*Stage::game(), 300);
    const auto send = add(*Stage::game(), 's');
    field->enterTaps(send);
    field->assignFocus();
    press(SDLK_RETURN);
    const auto ok = add(*Stage::native(), 'o'); // of the message that follows
    UIViewHelper::tapOnEnter(ok);
    press(SDLK_RETURN, 0, true);
    EXPECT_EQ(taps, "s");
    press(SDLK_KP_ENTER);
    EXPECT_EQ(taps, "so");

    field->assignFocus();
    press(SDLK_RETURN);
    EXPECT_EQ(taps, "so") << "the button lies below the message";
    const InputHold spinner("spinner", InputHold::everything);
    press(SDLK_RETURN);
    EXPECT_EQ(taps, "so");
}

TEST_F(MouseAndKeys, TheMouseIsAHandOnlyOverAnEnabledButton)
{
    PlexorFramework::theme = std::make_shared<BootstrapTheme>();
    const auto alert = Stage::native()->addChild(make<Container>());
    const auto button = alert->addChild(make<Button>(PlexorFramework::theme->button_primary, "OK"));
    application->touch(Touch::hover, {300, 10});
    EXPECT_FALSE(application->pointsAtButton());
    application->touch(Touch::hover, {10, 10});
    EXPECT_TRUE(application->pointsAtButton());
    button->enabled(false);
    EXPECT_FALSE(application->pointsAtButton());
    button->enabled(true);
    {
        const InputHold hold("transition", InputHold::everything);
        EXPECT_FALSE(application->pointsAtButton());
    }
    alert->visible(false);
    EXPECT_FALSE(application->pointsAtButton());
}

TEST_F(MouseAndKeys, TheWheelMovesTheInnermostListUnderTheMouse)
{
    const auto page = addList(*Stage::game(), 900);
    const auto rows = make<Container>();
    page->addContent(rows);
    const auto inner = addList(*rows, 300);
    application->frame(1.0s / 60);
    turnWheel(200, 100, -2);
    EXPECT_LT(inner->position(), -100);
    EXPECT_EQ(page->position(), 0);
    turnWheel(200, 100, 50);
    EXPECT_EQ(inner->position(), 0) << "it stops at its ends";
    turnWheel(200, 600, -1);
    EXPECT_LT(page->position(), 0);

    const double place = page->position();
    const auto popup = Stage::native()->addChild(make<Quad>(640, 960));
    turnWheel(200, 600, -1);
    EXPECT_EQ(page->position(), place);
    const auto above = addList(*Stage::native(), 300);
    application->frame(1.0s / 60);
    turnWheel(200, 100, -1);
    EXPECT_LT(above->position(), 0);
    EXPECT_EQ(inner->position(), 0);

    Stage::native()->destroyChildren();
    const InputHold sheet("sheet", InputHold::game);
    turnWheel(200, 600, -1);
    EXPECT_EQ(page->position(), place);
}
}
