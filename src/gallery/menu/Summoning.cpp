#include "gallery/menu/GameScreen.h"
#include "menu/shop/SummonAnimationViewController.h"
#include "model/ArdentideSetting.h"
#include "presentation/GameSoundManager.h"

namespace {
void fill(Container& page)
{
    gallery::signIn();
    GameSoundManager::getInstance().startLoadAsset();
    ArdentideSetting::pictureURL = "server/assets/game/pictures/";
    std::vector<std::pair<std::string, std::function<void()>>> list;
    const auto screen = std::make_shared<Weak<SettingCalloutViewController>>(); // comes after the buttons
    const auto add = [&](const char* title, const char* type, std::vector<int> kinds) {
        list.emplace_back(title, [=] {
            std::vector<Ref<UserCard>> cards;
            for (const int kind : kinds) cards.emplace_back(make<UserCard>())->cardDataID(kind);
            (*screen)->addChildViewController(make<SummonAnimationViewController>(cards, type, Callback<>()));
        });
    };
    add("Common", "summon_low", {4});
    add("Uncommon", "summon_5_gems", {44});
    add("Rare", "summon_5_gems", {340});
    add("Eleven", "summon_50_gems", {1, 2, 35, 44, 60, 85, 110, 13, 14, 150, 381});
    add("Eleven common", "summon_50_gems", {1, 2, 4, 5, 7, 8, 10, 11, 13, 1, 1});
    gallery::buttons(page, std::move(list));
    *screen = gallery::gameScreen(page);
}

const GalleryPage summoning("Summoning", fill);
}
