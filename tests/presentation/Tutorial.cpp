#include "model/WordDataManager.h"
#include "presentation/PresentationTest.h"
#include "presentation/TutorialManager.h"

namespace {
struct Tutorial : PresentationTest {
    Tutorial()
    {
        cutAtlas();
        WordDataManager::core().language("en");
        writePicture("tutorial/fairy/normal.png");
        writePicture("tutorial/en/map.png", 560, 640);
        writePart(10, R"(<scene><dialog>Look</dialog><emotion>normal</emotion><movement>lookepisode</movement></scene>
                         <scene><image>map.png</image></scene>)");
        below->touched().add(below, hear("below"));
    }
    void writePart(int part, const std::string& scenes)
    {
        write("worddata/en/tutorial/tutorial_xml_" + std::to_string(part) + ".xml", "<data>" + scenes + "</data>");
    }
    TutorialManager* show() { return game->addChild(TutorialManager::getInstance()); }
    bool says(const std::string& text)
    {
        return settle([&] { return find(*game, text) != nullptr; });
    }

    Ref<Quad> below = game->addChild(make<Quad>(640, 960));
};

TEST_F(Tutorial, ScenesFollowTapsAndNothingBelowIsTouched)
{
    show()->part10_SelectEpisode(
        {nullptr, [&] { heard.push_back(TutorialManager::getInstance()->parent() ? "early" : "end"); }});
    ASSERT_TRUE(says("Look"));
    tap(100, 400); // in the spotlight, while the text still fades in
    EXPECT_TRUE(says("Look"));
    stepFrames(0.9s);
    tap(100, 400);
    ASSERT_TRUE(settle([&] { return native->gate().open() && !find(*game, "Look"); }));
    stepFrames(0.9s);
    EXPECT_TRUE(heard.empty());
    tap(100, 400);
    tap(100, 400); // a double click
    EXPECT_EQ(heard, Heard{"end"});
}

TEST_F(Tutorial, EveryPartEndsAndALaterOneTakesOver)
{
    show()->part05_SelectFriend({nullptr, hear("missing file")});
    ASSERT_TRUE(settle([&] { return !heard.empty(); }));

    show()->part10_SelectEpisode({nullptr, hear("taken over")});
    ASSERT_TRUE(says("Look"));
    writePart(11, "<scene><dialog>There</dialog><emotion>unheard of</emotion></scene>");
    show()->part11_SelectSeries({nullptr, hear("later")});
    ASSERT_TRUE(says("There"));
    stepFrames(0.9s);
    tap(320, 800);
    EXPECT_EQ(heard, (Heard{"missing file", "later"}));
}

TEST_F(Tutorial, TheOverlayComesBackAfterItsHostHasEnded)
{
    const auto host = game->addChild(make<UIView>());
    host->addChild(TutorialManager::getInstance());
    host->destroy();
    show()->part10_SelectEpisode({});
    EXPECT_TRUE(says("Look"));
}
}
