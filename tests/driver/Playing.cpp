#include "battle/Done.h"
#include "display/Device.h"
#include "display/Image.h"
#include "display/Keyboard.h"
#include "driver/BattleWatch.h"
#include "driver/Script.h"

#include <gmock/gmock.h>

#include <filesystem>

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
/// A button with a text, as the driver sees one.
struct Sign : Quad {
    Sign(double x, double y, std::string text) : Quad(100, 40), words(std::move(text)) { moveTo(x, y); }
    std::string text() const override { return words; }
    std::string words;
};

struct Playing : testing::Test {
    static Application& application()
    {
        static auto* shared = [] {
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            return new Application("test", 320, 480);
        }();
        return *shared;
    }

    void SetUp() override
    {
        application();
        for (Stage* stage : {Stage::game(), Stage::native()}) stage->destroyChildren();
        window = Stage::game()->addChild(make<Window>());
        window->scale(0.5);
    }

    Ref<Sign> add(double x, double y, std::string text)
    {
        const auto sign = window->addChild(make<Sign>(x, y, std::move(text)));
        sign->touched().add(sign, [this, sign = sign.get()](const Touch& touch) {
            if (touch.phase == Touch::ended) tapped.push_back(sign->words);
        });
        return sign;
    }

    /// Plays a script and returns what it complains about.
    std::string play(const std::string& script)
    {
        const auto path = std::filesystem::temp_directory_path() / ("playing-" + std::to_string(getpid()));
        std::ofstream(path) << script;
        testing::internal::CaptureStderr();
        const bool good = Script(path).play(application());
        const std::string complaint = testing::internal::GetCapturedStderr();
        std::filesystem::remove(path);
        std::filesystem::remove(path.filename().string() + ".failed.png");
        EXPECT_EQ(good, complaint.empty());
        return complaint;
    }

    struct Window : Container {};
    Ref<Window> window; ///< measured in points
    std::vector<std::string> tapped;
};

TEST_F(Playing, TapsFindTheTopmostTextOnceItCanBeTouched)
{
    add(20, 20, "Buy");
    add(20, 100, "Buy all");
    after(3s, nullptr, [this] { add(20, 200, "Late"); });
    Stage::game()->gate().hold("transition");
    after(1s, nullptr, [] { Stage::game()->gate().lift("transition"); });
    EXPECT_EQ(play("tap \"Buy\"\n"
                   "tap \"all\"   # a part is enough\n"
                   "tap \"Late\"\n"
                   "tap 70 40\n"
                   "tap 600 900\n"),
              "");
    EXPECT_THAT(tapped, ElementsAre("Buy", "Buy all", "Late", "Buy"));
}

TEST_F(Playing, WhatLiesBelowTheNativeLayerIsOutOfReach)
{
    add(20, 20, "Buy");
    Stage::native()->addChild(make<Quad>(320, 480))->alpha(0.01);
    EXPECT_THAT(play("\n\ntap \"Buy\""), HasSubstr(":3: tap \"Buy\"\n  it lies below Quad"));
}

TEST_F(Playing, ProblemsNameTheLineAndWhatIsThere)
{
    add(20, 20, "Log\n  in");
    add(20, 1000, "Below the screen");
    add(20, 20, "Hidden")->visible(false);
    const struct {
        const char* script;
        const char* complaint;
    } cases[] = {
        {"expect \"Log in\"\nexpect-not \"Register\"", ""},
        {"wait 1\nexpect \"Hidden\"", ":2: expect \"Hidden\"\n  it is not on the screen; there are \"Log in\""},
        {"expect-not \"Log\"", "it is on the screen, at 20 20"},
        {"tap", "something is missing; the form is: tap PLACE [SECONDS]"},
        {"wait 1 2", "\"2\" is too much; the form is: wait"},
        {"wait soon", "\"soon\" is no number"},
        {"dance", "there is no command \"dance\""},
        {"expect \"Log", "a quotation mark is missing"},
        {"type \"a\"", "no text field has the focus"},
        {"wait 1\nstart --size 1x1", "before all other commands"},
    };
    for (const auto& test : cases) EXPECT_THAT(play(test.script), HasSubstr(test.complaint)) << test.script;
}

TEST_F(Playing, ADragArrivesStepByStepAndKeysByName)
{
    const auto sign = add(0, 0, "Handle");
    std::vector<double> way;
    sign->touched().add(sign, [&](const Touch& touch) {
        if (touch.phase != Touch::stationary) way.push_back(touch.position(*window).x);
    });
    std::vector<KeyPress::Key> keys;
    Device::instance().keyPressed.add(sign, [&](KeyPress& key) { keys.push_back(key.key); });
    EXPECT_EQ(play("drag \"Handle\" 350 20 0.1\nkey Escape\nkey Tab\nkey F5 2"), "");
    EXPECT_EQ(way.size(), 8u);
    EXPECT_DOUBLE_EQ(way.front(), 50);
    EXPECT_DOUBLE_EQ(way[3], 200);
    EXPECT_DOUBLE_EQ(way.back(), 350);
    EXPECT_THAT(keys, ElementsAre(KeyPress::back, KeyPress::tab, KeyPress::other, KeyPress::other));
}

TEST_F(Playing, RandomPlayNoticesAScreenThatHasDied)
{
    const auto sign = add(20, 20, "Buy");
    EXPECT_THAT(play("play-about 700"), HasSubstr("no touch has changed anything"));

    Ref<Sign> answer;
    sign->touched().add(sign, [&](const Touch& touch) {
        if (touch.phase != Touch::ended) return;
        if (answer) answer->destroy();
        answer = answer ? nullptr : add(20, 100, "Sold");
    });
    EXPECT_EQ(play("play-about 700"), "");
}

TEST_F(Playing, ABattleThatStandsStillSaysWhatItWaitsFor)
{
    const Done turn("the monsters' turn", window, [] {});
    BattleWatch watch;
    const auto look = [&](int seconds) -> std::string {
        try {
            for (int i = 0; i < seconds; ++i) watch.pass(1s);
        }
        catch (const std::exception& problem) {
            return problem.what();
        }
        return {};
    };
    EXPECT_EQ(look(15), "");
    add(20, 20, "1,200"); // a blow
    EXPECT_EQ(look(15), "");
    EXPECT_THAT(look(10), HasSubstr("waits for the monsters' turn"));
}
}
