#include "menu/cards/EvolveCardViewController.h"

#include "kit/UICalloutViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/rewards/AnimationCall.h"
#include "model/GameCalculations.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"
#include "shell/GoogleAnalyticsManager.h"

EvolveCardViewController::EvolveCardViewController(Ref<UserCard> selectedCard) :
    FusionPageViewController(std::move(selectedCard))
{
    _resultCard->cardDataID(_card->cardData()->evolveResultCardID);
    _resultCard->level = _resultCard->skillLevel = 1;
}

void EvolveCardViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Evolve");
    _evolve = make<EvolveCardView>();
    view(_evolve->initWithFrame(PageMeasures::PAGE_RECT));
}

const std::string& EvolveCardViewController::title() const
{
    return WordDataManager::WordCode.evolvecard;
}

std::vector<const CardData*> EvolveCardViewController::shownCards() const
{
    return {_card->cardData(), _resultCard->cardData()};
}

void EvolveCardViewController::fill()
{
    const CardData& kind = *_card->cardData();
    _evolve->addSelectCardInfo(*_card, picture(kind), GameCalculations::getEvolveCardCostByStarLevel(kind.star));
    const bool isReady = addRequests();
    _evolve->addResultCard(*_resultCard, picture(*_resultCard->cardData()), *_card, isReady);
    showDetailOnHold(_evolve->baseCardImage, _card);
    showDetailOnHold(_evolve->resultCardImage, _resultCard);
    _evolve->ready(isReady);
    _evolve->confirmTouch->clickNext(this, [this] { evolveClickFunction(); });
}

bool EvolveCardViewController::addRequests()
{
    bool isReady = true;
    int slot = 0;
    for (const auto& [cardid, quantity] : _card->cardData()->evolveRequirements) {
        const auto owned = UserData::getInstance()->spareCards(cardid);
        for (int unit = 0; unit < quantity; ++unit) {
            const bool isEnough = unit < int(owned.size());
            if (isEnough) _requestCard[slot] = owned[unit];
            isReady &= isEnough;
            addRequest(cardid, int(owned.size()), slot++, isEnough);
        }
    }
    while (slot < int(_requestCard.size())) _evolve->addEmptySlot(slot++);
    return isReady;
}

void EvolveCardViewController::addRequest(int cardid, int owned, int slot, bool isEnough)
{
    const auto material = make<UserCard>();
    material->cardDataID(cardid);
    material->level = material->skillLevel = 1;
    _slaveCardTexture.emplace_back(Cardasset::getTextureByID(cardid));
    showDetailOnHold(_evolve->addRequestCard(cardid, owned, slot, isEnough), material, 300ms);
}

void EvolveCardViewController::evolveClickFunction()
{
    const auto& words = WordDataManager::WordCode;
    const CardData& kind = *_card->cardData();
    if (UserData::getInstance()->coin() < GameCalculations::getEvolveCardCostByStarLevel(kind.star))
        return tell(words.notenounggold);
    if (_card->level < kind.maxLevel()) return tell(words.maxlvcardonly);

    GoogleAnalyticsManager::core().TrackEvent("evolve", "click", "confirm", true);
    const auto request = make<EvolveCardAPI>(_card, _requestCard);
    request->onComplete(this, [this, from = &kind] { startAnimation(*from); });
    request->onError(this, [this](const APIErrorEvent& error) { tell(error.errorMessage); });
    request->load();
}

void EvolveCardViewController::startAnimation(const CardData& from)
{
    freeze(true);
    _largePicture = make<CardImageLargeViewController>(_card, nullptr, Callback<>(this, [this] { goBackFunction(); }));
    _largePicture->load(); // while the page celebrates
    _evolve->whirl();
    const auto before = picture(from), after = picture(*_resultCard->cardData());
    _evolve->hideParametor({this, [this, before, after] {
                                AnimationCall::getInstance()->playEvolveAnimation(
                                    before, after, _slaveCardTexture,
                                    {this, [this] { calloutViewController()->addChildViewController(_largePicture); }});
                            }});
}

void EvolveCardViewController::goBackFunction()
{
    const UserData& player = *UserData::getInstance();
    if (player.troopCost() > player.cost()) tell(WordDataManager::WordCode.yourtroopovercost);
    const auto leave = [picture = _largePicture] {
        picture->removeFromParentViewController();
        picture->destroy();
    };
    _largePicture->playCardSlideDown({nullptr, leave});
    popViewAndReload();
}
