#include "menu/shop/SummonAnimationViewController.h"

#include "base/Text.h"
#include "kit/UIScreen.h"
#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Cardasset.h"
#include "shell/GoogleAnalyticsManager.h"

#include <algorithm>

void SummonAnimationViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Summon");
    _room = make<SummonAnimationView>();
    _room->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(_room->initWithFrame(UIScreen::applicationFrame()));
    _room->fireType(type);

    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    Summon_AM->enqueue("summon/summonasset.png");
    Summon_AM->enqueue("summon/summonasset.xml");
    for (const auto& card : cards) Summon_AM->enqueue(ArdentideSetting::pictureURL + card->cardData()->imageLargeURI());
    Summon_AM->load(this, [this](double progress) {
        if (progress == 1) onAllAssetLoaded();
    });
}

void SummonAnimationViewController::onAllAssetLoaded()
{
    ArdentideUtil::hideSpinner();
    const auto picture = [this](const std::string& name) { return Summon_AM->texture(name); };
    if (!picture("summon_bg")) return onAnimationEnd(); // without its room there is nothing to play
    const std::string metal = type == "summon_low" ? "copper" : type == "summon_5_gems" ? "silver" : "gold";
    const SummonAnimationView::Pictures pictures{
        .bg = picture("summon_bg"),
        .unknowBackCard = picture("backcard_unknow"),
        .bigPot = picture(metal + "_bigpot"),
        .smallPot = picture(metal + "_smallpot"),
        .resultBackCard = picture(resultBack()),
        .fire = picture("fire"),
        .light = picture("light"),
    };
    const Callback<> end(this, [this] { onAnimationEnd(); });
    if (cards.size() == 1) return _room->playAnimate1Card(pictures, face(*cards.front()), end);
    std::vector<SummonAnimationView::Face> faces;
    for (const auto& card : cards) faces.push_back(face(*card));
    _room->playAnimateMultipleCard(pictures, faces, end);
}

std::string SummonAnimationViewController::resultBack() const
{
    const auto stars = [](const Ref<UserCard>& card) { return card->cardData()->star; };
    const int best = stars(*std::ranges::max_element(cards, {}, stars));
    const int rare = cards.size() == 1 ? 7 : 8;
    return best >= rare ? "backcard_rare" : best >= 4 ? "backcard_uncommon" : "backcard_common";
}

SummonAnimationView::Face SummonAnimationViewController::face(const UserCard& card) const
{
    const auto large = Summon_AM->texture(str(card.cardDataID()));
    return {large ? large : Ref<Texture>(Cardasset::getTextureByID(card.cardDataID())), card.cardData()->star};
}

void SummonAnimationViewController::onAnimationEnd()
{
    const Ref<SummonAnimationViewController> self = this;
    auto onComplete = onCompleteFunction;
    removeFromParentViewController();
    destroy();
    onComplete.finish();
}

void SummonAnimationViewController::destroy()
{
    if (ended()) return;
    Summon_AM->destroy();
    SettingCalloutViewController::destroy();
}
