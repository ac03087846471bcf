#include "display/PictureLoad.h"
#include "gallery/menu/GameScreen.h"
#include "menu/rewards/AnimationCall.h"
#include "model/GameMetaData.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"
#include "presentation/GameSoundManager.h"

namespace {
using A = AnimationCall;

Ref<Texture> picture(int cardID)
{
    const std::string file = "server/assets/game/pictures/" + GameMetaData::getCardDataByID(cardID)->imageMediumURI();
    return Texture::fromBitmap(readPicture(file));
}

std::vector<Ref<Texture>> thumbnails(std::initializer_list<int> cards)
{
    std::vector<Ref<Texture>> pictures;
    for (const int card : cards) pictures.emplace_back(Cardasset::getTextureByID(card));
    return pictures;
}

void fill(Container& page)
{
    gallery::signIn();
    GameSoundManager::getInstance().startLoadAsset();
    std::vector<std::pair<std::string, std::function<void()>>> list;
    const auto add = [&](const char* title, std::string_view type, A::Kinds kinds, A::Amounts amounts = {0},
                         std::string text = {}) {
        list.emplace_back(title, [=] { A::getInstance()->playAnimation(type, text, kinds, amounts); });
    };
    const auto& words = WordDataManager::WordCode;
    add("Gems", A::GETITEM, {"gem"}, {12}, "gem");
    add("Coins", A::GETITEM, {"coin"}, {4000}, words.gold);
    add("Energy bottle", A::GETITEM, {"energy bottle"}, {1}, words.energybottle);
    add("Life bottle", A::GETITEM, {"life bottle"}, {1}, words.lifebottle);
    add("Experience", A::GETITEM, {"experience"}, {-1});
    add("Card", A::GETCARD, {"243"});
    add("Series clear", A::SERIES_CLEAR, {"coin", "experience", "gem"}, {500, 100, 1});
    add("Episode clear", A::EPISODE_CLEAR, {"coin", "experience", "life bottle", "energy bottle", "gem", "card"},
        {15000, 2500, 1, 2, 5, 1});
    add("Level up", A::LEVEL_UP, {"cost"}, {14});
    add("Two levels up", A::LEVEL_UP, {"cost", "energy"}, {15, 24});
    add("Bonus", A::ENHANCE, {"card150"});
    add("Level max", A::ENHANCE, {"cardlevelmax"});
    add("Skill up", A::ENHANCE, {"cardskillup"});
    add("Skill max", A::ENHANCE, {"cardskillmax"});
    list.emplace_back("Enhance", [] {
        A::getInstance()->playEnhanceAnimation(picture(20), thumbnails({1, 35, 60, 85, 110}));
    });
    list.emplace_back("Evolve", [] {
        A::getInstance()->playEvolveAnimation(picture(20), picture(21), thumbnails({1, 35, 60, 85, 110}));
    });
    gallery::buttons(page, std::move(list));
    gallery::gameScreen(page)->view()->addChild(A::getInstance());
}

const GalleryPage rewards("Rewards", fill);
}
