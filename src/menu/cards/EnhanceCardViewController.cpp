#include "menu/cards/EnhanceCardViewController.h"

#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/EnhancerSelectViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/rewards/AnimationCall.h"
#include "model/CardGrowth.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"
#include "shell/GoogleAnalyticsManager.h"

#include <algorithm>

namespace {
Ref<UserCard> copy(const UserCard& card)
{
    const auto copy = make<UserCard>();
    copy->cardDataID(card.cardDataID());
    copy->level = card.level;
    copy->exp = card.exp;
    copy->skillLevel = card.skillLevel;
    return copy;
}

/// Plays celebrations one after the other, then calls the function.
void celebrate(AnimationCall::Kinds kinds, Callback<> then)
{
    if (kinds.empty()) return then();
    const std::string kind = kinds.front();
    kinds.erase(kinds.begin());
    AnimationCall::getInstance()->playEnhanceSpacielAnimation(
        kind, {nullptr, [kinds = std::move(kinds), then] { celebrate(kinds, then); }});
}
}

void EnhanceCardViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Enhance");
    _enhance = make<EnhanceCardView>();
    view(_enhance->initWithFrame(PageMeasures::PAGE_RECT));
}

const std::string& EnhanceCardViewController::title() const
{
    return WordDataManager::WordCode.enhancecard;
}

void EnhanceCardViewController::fill()
{
    _shown = copy(*_card);
    _enhance->addMainCardInfo(*_shown, picture(*_card->cardData()));
    showDetailOnHold(_enhance->mainCardImage, _card);
    for (int slot = 0; slot < int(_holds.size()); ++slot) addSlot(slot);
    _enhance->skipTouch->click(this, [this] { skip(); });
    _enhance->confirmTouch->clickNext(this, [this] { connectEnhanceCardAPI(); });
}

void EnhanceCardViewController::addSlot(int slot)
{
    const auto& touch = _enhance->imageTouch[slot];
    touch->clickNext(this, [this] { chooseMaterials(); });
    _holds[slot] = make<LongPress>(touch, 300ms);
    _holds[slot]->enabled = false;
    _holds[slot]->held(this, [this, slot] { CardDetailViewController::showOver(this, _enhancerCard[slot]); });
}

void EnhanceCardViewController::chooseMaterials()
{
    if (view()->alpha() < 0.9) return; // still on its way
    if (!_enhancerCard.front()) _enhance->forceStopExpAnimation();
    const auto chosen = [this](const Materials& materials, int exp, int gold) { getEnhancer(materials, exp, gold); };
    navigationController()->pushViewControllerAnimated(
        make<EnhancerSelectViewController>(EnhancerSelectViewController::Choice(this, chosen), _card, _enhancerCard));
}

void EnhanceCardViewController::getEnhancer(const Materials& materials, int exp, int gold)
{
    showMaterials(materials);
    _enhance->updateCurrentParameter(*_shown);
    if (!materials.front()) return;

    const CardData& kind = *_shown->cardData();
    const auto preview = copy(*_shown);
    const auto grown = CardGrowth::grow(kind, {_shown->level, _shown->exp}, exp);
    preview->level = grown.level;
    preview->exp = grown.exp;
    for (const auto& material : materials)
        if (material) preview->skillLevel += CardGrowth::sureSkillLevels(kind, *material->cardData());
    _enhance->updateChangeParameter(*preview, *_shown);
    _enhance->updateExpTab(gold, exp);
}

void EnhanceCardViewController::showMaterials(const Materials& materials)
{
    _enhancerCard = materials;
    for (int slot = 0; slot < int(materials.size()); ++slot) {
        _enhance->updateEnchancerCard(materials[slot], slot);
        _holds[slot]->enabled = bool(materials[slot]);
    }
    _enhance->ready(bool(materials.front()));
}

void EnhanceCardViewController::skip()
{
    GoogleAnalyticsManager::core().TrackEvent("enhance", "click", "skip");
    _enhance->forceStopExpAnimation();
}

void EnhanceCardViewController::connectEnhanceCardAPI()
{
    GoogleAnalyticsManager::core().TrackEvent("enhance", "click", "confirm", true);
    std::array<int, 5> ids{};
    std::ranges::transform(_enhancerCard, ids.begin(), [](const auto& card) { return card ? card->userCardID : 0; });
    const auto request = make<EnhancedCardAPI>(_card->userCardID, ids);
    request->onComplete(this, [this, request = request.get()] { completeEnhance(request->enhanceCard); });
    request->onError(this, [this](const APIErrorEvent& error) { tell(error.errorMessage); });
    request->load();
}

void EnhanceCardViewController::completeEnhance(const EnhancedCardData& result)
{
    freeze(true);
    _card->cardDataID(result.cardDataid); // it may have evolved on another device
    _card->level = result.reciveLv;
    _card->exp = result.reciveExp;
    _card->skillLevel = result.skillLv;
    std::vector<Ref<Texture>> pictures;
    for (const auto& material : _enhancerCard) {
        pictures.emplace_back(material ? Cardasset::getTextureByID(material->cardDataID()) : nullptr);
        if (material) UserData::getInstance()->removeCard(material->userCardID);
    }

    const auto celebrated = [this, result] { enhanceCompleteFunction(result); };
    const auto played = [this, celebrated] { _enhance->showParametor({this, celebrated}); };
    _enhance->hideParametor({this, [this, pictures, played] {
                                 showMaterials({});
                                 AnimationCall::getInstance()->playEnhanceAnimation(_enhance->mainCardImage->texture(),
                                                                                    pictures, {this, played});
                             }});
}

void EnhanceCardViewController::enhanceCompleteFunction(const EnhancedCardData& result)
{
    AnimationCall::Kinds kinds;
    if (result.extraExp == 1) kinds.emplace_back(AnimationCall::CARD_150);
    if (result.skillLv > _shown->skillLevel)
        kinds.emplace_back(result.skillLv >= CardGrowth::highestSkillLevel ? AnimationCall::CARD_SKILL_MAX
                                                                           : AnimationCall::CARD_SKILL_UP);
    celebrate(std::move(kinds), {this, [this] { updateAndAnimateBaseCardCurrentParameter(); }});
}

void EnhanceCardViewController::updateAndAnimateBaseCardCurrentParameter()
{
    freeze(false);
    _enhance->clearPreview(*_shown);
    const int highest = _card->cardData()->maxLevel();
    AnimationCall::Kinds kinds;
    if (_card->level >= highest && _shown->level < highest) kinds.emplace_back(AnimationCall::CARD_LEVEL_MAX);
    _shown = copy(*_card);
    const auto showResult = [this] { _enhance->updateCurrentParameter(*_shown); };
    _enhance->playExpBar(*_shown, {this, [this, kinds, showResult] { celebrate(kinds, {this, showResult}); }});
}
