#include "gallery/GalleryPage.h"
#include "presentation/TutorialManager.h"

namespace {
using Play = void (TutorialManager::*)(Callback<>);
const std::pair<const char*, Play> parts[] = {
    {"Welcome", &TutorialManager::part01_Welcome},
    {"First battle", &TutorialManager::part02_Battle1_intro1},
    {"Battle result", &TutorialManager::part04_EndBattle},
    {"Companion", &TutorialManager::part05_SelectFriend},
    {"Status bar", &TutorialManager::part06_Battle2_ui},
    {"Skills", &TutorialManager::part07_Battle3_skill},
    {"Closing words", &TutorialManager::part08_Battle4_final},
    {"Enhance", &TutorialManager::part09_Enhance},
    {"Episode", &TutorialManager::part10_SelectEpisode},
    {"Series", &TutorialManager::part11_SelectSeries},
    {"Level", &TutorialManager::part12_SelectLevel},
    {"Skills are ready", &TutorialManager::part13_SkillReady},
    {"Five gems", &TutorialManager::part14_Condition_Over5Gem},
    {"Six combos", &TutorialManager::part15_Condition_Over6Combo},
    {"Two of a colour", &TutorialManager::part16_Condition_Over2GemSet},
    {"Shields", &TutorialManager::part17_Condition_Defence},
    {"Shared life", &TutorialManager::part18_Condition_ShareLife},
    {"Evolve", &TutorialManager::part19_Evolve},
};

void fill(Container& page)
{
    page.addChild(make<Quad>(640, 870, 0x7090A0));
    double x = 32, y = 0;
    for (const auto& [title, part] : parts) {
        page.addChild(gallery::button(title, {x, y, 280, 64}, &page, [&page, part = part] {
            auto* tutorial = page.addChild(TutorialManager::getInstance());
            tutorial->y(-90); // the page begins below the title
            (tutorial->*part)({});
        }));
        x = x == 32 ? 328 : 32;
        if (x == 32) y += 80;
    }
}

const GalleryPage page("Tutorial", fill);
}
