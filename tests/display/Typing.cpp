#include "Fonts.h"
#include "display/Snapshot.h"
#include "display/Stage.h"
#include "display/TextInput.h"

#include <gtest/gtest.h>

#include <SDL.h>

namespace {
EditableText field(const std::string& text = "", std::size_t maxChars = 0, const std::string& restrict = "")
{
    EditableText field;
    field.text(text);
    field.maxChars = maxChars;
    field.restrict = restrict;
    return field;
}

TEST(EditableText, TakesOnlyWhatMayBeTypedAndFits)
{
    const std::string name = "a-zA-Z0-9\\@\\-\\_\\.";
    const struct {
        std::string typed;
        std::size_t maxChars;
        std::string restrict;
        std::string expected;
    } cases[] = {
        {"Ann_3@x-y.z", 0, name, "Ann_3@x-y.z"},
        {"né \n#a", 0, name, "na"},
        {"a-b", 0, "\\--\\/", "-"}, // a range whose ends are plain characters
        {"12345", 3, "", "123"},
        {"กำลัง", 3, "", "กำล"},
        {"a😀b", 2, "", "a"}, // counts two units and is never halved
        {"two\nlines\t", 0, "", "twolines"},
    };
    for (const auto& [typed, maxChars, restrict, expected] : cases) {
        auto text = field("", maxChars, restrict);
        text.type(typed);
        EXPECT_EQ(text.text(), expected) << typed;
    }
}

TEST(EditableText, TypingReplacesTheSelection)
{
    auto text = field("12345", 5, "0-9");
    text.select(4, 1);
    EXPECT_FALSE(text.type("x")) << "what may not be typed erases nothing";
    EXPECT_TRUE(text.type("678"));
    EXPECT_EQ(text.text(), "16785");
    EXPECT_EQ(text.cursor(), 4u);
    EXPECT_FALSE(text.type("9")) << "full";
}

TEST(EditableText, MovesAndErasesAsKeysSay)
{
    using Key = EditKey;
    const struct {
        std::string text;
        std::vector<Key> keys;
        std::string expected;
        std::size_t anchor, cursor;
    } cases[] = {
        {"abc", {{Key::left}, {Key::backspace}}, "ac", 1, 1},
        {"abc", {{Key::home}, {Key::backspace}, {Key::erase}}, "bc", 0, 0},
        {"abc", {{Key::left, true}, {Key::left, true}, {Key::left}}, "abc", 1, 1},
        {"abc", {{Key::selectAll}, {Key::erase}, {Key::left}, {Key::erase}}, "", 0, 0},
        {"one two", {{Key::backspace, false, true}}, "one ", 4, 4},
        {"one two", {{Key::home}, {Key::right, true, true}}, "one two", 0, 3},
        {"ที่นี่", {{Key::left}}, "ที่นี่", 3, 3}, // over the consonant with both its marks
        {"ที่", {{Key::backspace}}, "ที", 2, 2},
        {"ที่นี่", {{Key::home}, {Key::erase}}, "นี่", 0, 0},
    };
    for (const auto& [given, keys, expected, anchor, cursor] : cases) {
        auto text = field(given);
        for (const Key key : keys) text.press(key);
        EXPECT_EQ(text.text(), expected) << given;
        EXPECT_EQ(text.anchor(), anchor) << given;
        EXPECT_EQ(text.cursor(), cursor) << given;
    }
}

struct Typing : testing::Test {
    Typing()
    {
        useFonts();
        stage->addChild(input);
        input->moveTo(20, 20);
        input->style({"Latin", 20});
        input->changed().add(nullptr, [this] { ++changes; });
    }
    ~Typing() override { stage->destroyChildren(); }

    void tap(double x, double y)
    {
        keyboard::touchBegan({x, y});
        stage->touch(Touch::began, {x, y});
        stage->touch(Touch::ended, {x, y});
    }
    void press(SDL_Keycode key, int modifier = 0, SDL_Scancode place = SDL_SCANCODE_UNKNOWN)
    {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.scancode = place;
        event.key.keysym.sym = key;
        event.key.keysym.mod = std::uint16_t(modifier);
        keyboard::handle(event);
    }
    void type(const char* text)
    {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        keyboard::handle(event);
    }

    Ref<Stage> stage = make<Stage>(400, 200);
    Ref<TextInput> input = make<TextInput>(200, 30);
    int changes = 0;
};

TEST_F(Typing, GoesToTheFieldThatWasTappedUntilATouchElsewhere)
{
    type("lost");
    tap(50, 30);
    EXPECT_TRUE(input->focused());
    type("สวัสดี");
    EXPECT_EQ(input->text(), "สวัสดี");
    EXPECT_EQ(changes, 1);
    tap(300, 100);
    EXPECT_FALSE(input->focused());
    type("lost");
    EXPECT_EQ(input->text(), "สวัสดี");

    input->editable(false);
    tap(50, 30);
    EXPECT_FALSE(input->focused());
}

TEST_F(Typing, EndsWithTheFieldOrWhenItLeavesTheStage)
{
    input->assignFocus();
    input->removeFromParent();
    EXPECT_EQ(keyboard::focus(), nullptr);
    stage->addChild(input);
    input->assignFocus();
    input->focusedOut().add(nullptr, [this] { changes += 10; });
    input->destroy();
    EXPECT_EQ(keyboard::focus(), nullptr);
    EXPECT_EQ(changes, 10);
}

TEST_F(Typing, EnterEndsAFieldOfOneLineAndBreaksALineOtherwise)
{
    int entered = 0;
    input->entered().add(nullptr, [&] { ++entered; });
    input->assignFocus();
    type("ok");
    press(SDLK_RETURN);
    EXPECT_EQ(entered, 1);
    EXPECT_FALSE(input->focused());

    const auto lines = stage->addChild(make<TextInput>(200, 90, true));
    lines->assignFocus();
    type("a");
    press(SDLK_RETURN);
    type("b");
    press(SDLK_UP);
    type("c");
    EXPECT_EQ(lines->text(), "ac\nb");
}

TEST_F(Typing, CopiesAndPastesButNeverGivesAwayAPassword)
{
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    input->assignFocus();
    type("gems");
    press(SDLK_a, KMOD_CTRL);
    press(SDLK_x, KMOD_CTRL);
    EXPECT_EQ(input->text(), "");
    press(SDLK_v, KMOD_CTRL);
    press(U'อ', KMOD_CTRL, SDL_SCANCODE_V); // a Thai keyboard has no Latin letters
    EXPECT_EQ(input->text(), "gemsgems");

    input->password(true);
    press(SDLK_a, KMOD_CTRL);
    press(SDLK_c, KMOD_CTRL);
    press(SDLK_x, KMOD_CTRL);
    EXPECT_EQ(input->text(), "gemsgems");
    char* const clipboard = SDL_GetClipboardText();
    EXPECT_STREQ(clipboard, "gems");
    SDL_free(clipboard);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(Typing, ALongTextMovesSoThatTheCursorIsSeen)
{
    const auto inkAt = [&](int left, int right) {
        const Bitmap picture = snapshot(*input, input->contentBounds());
        int ink = 0;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = left; x < right; ++x) ink += picture.pixel(x, y)[3] > 100;
        return ink;
    };
    input->assignFocus();
    for (int i = 0; i < 4; ++i) type("a long text    ");
    EXPECT_EQ(inkAt(190, 197), 0);
    EXPECT_GT(inkAt(198, 200), 20) << "the cursor stands at the right edge";
    press(SDLK_HOME);
    EXPECT_GT(inkAt(0, 2), 20);
    tap(300, 100);
    EXPECT_LT(inkAt(0, 2), 10) << "no cursor without the focus";
}
}
