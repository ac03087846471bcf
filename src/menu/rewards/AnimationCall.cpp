#include "menu/rewards/AnimationCall.h"

#include "base/Number.h"
#include "base/Text.h"
#include "kit/MainScreen.h"
#include "menu/rewards/ClearCelebration.h"
#include "menu/rewards/EnhanceCelebration.h"
#include "menu/rewards/EnhanceSwirl.h"
#include "menu/rewards/EvolveSwirl.h"
#include "menu/rewards/GiftCelebration.h"
#include "model/ArdentideText.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
Ref<Texture> pictureOf(std::string_view item)
{
    using A = AnimationCall;
    if (item == A::FRAGMENT) {
        const auto icon = ArdentideUtil::getMiniIconElementByElement(UserData::getInstance()->element);
        return icon ? icon->texture() : Bigasset::icon_gift_bag;
    }
    if (item == A::FRIEND_POINT) return Bigasset::icon_friend;
    if (item == A::EXP) return Bigasset::icon_exp;
    if (item == A::COIN) return Bigasset::icon_gift_gold;
    if (item == A::BAGSLOT) return Bigasset::icon_expand_bag;
    if (item == A::ENERGYBOTTLE) return Bigasset::icon_energybottle;
    if (item == A::LIFEBOTTLE) return Bigasset::icon_lifebottle;
    if (item == A::GEM) return Bigasset::icon_buy6gems;
    return Bigasset::icon_gift_bag;
}
}

AnimationCall* AnimationCall::getInstance()
{
    static Ref<AnimationCall> overlay;
    if (!overlay || overlay->ended()) overlay = make<AnimationCall>(); // its last menu has taken it along
    return overlay;
}

AnimationCall::AnimationCall() : _dim(addChild(make<Quad>(1, 1, 0x000000)))
{
    hideAllSprite();
    autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    initWithFrame(MainScreen::FRAME_FIX);
}

void AnimationCall::layoutSubviews()
{
    UIView::layoutSubviews();
    _dim->width(frame().width);
    _dim->height(frame().height);
    if (_celebration) _celebration->moveTo(frame().width / 2, frame().height / 2);
}

// The next menu doesn't go on with the celebrations of the last one.
void AnimationCall::notifyStage(bool added)
{
    UIView::notifyStage(added);
    if (added || !_celebration) return;
    after(0s, _celebration, [this] {
        if (!stage()) finish();
    });
}

void AnimationCall::playAnimation(std::string_view animateType, const std::string& itemText, const Kinds& itemtype,
                                  const Amounts& itemvalue, Callback<> onComplete)
{
    if (animateType == GETITEM)
        playGetItemAnimation(itemText, itemtype.at(0), itemvalue.at(0), std::move(onComplete));
    else if (animateType == GETCARD)
        playGetCardAnimation(toInt(itemtype.at(0)), std::move(onComplete));
    else if (animateType == ENHANCE)
        playEnhanceSpacielAnimation(itemtype.at(0), std::move(onComplete));
    else
        playClearAnimation(animateType, itemtype, itemvalue, std::move(onComplete));
}

void AnimationCall::playGetItemAnimation(const std::string& gifttext, std::string_view type, int value,
                                         Callback<> onComplete)
{
    const std::string& youGot = WordDataManager::WordCode.yougot;
    std::string text = str(youGot, " exp!");
    if (value != -1) {
        text = str(youGot, " ", ArdentideUtil::addCommaOnText(std::to_string(value)), " ", gifttext);
        if (WordDataManager::core().language() == WordDataManager::ENGLISH) text += value > 1 ? "s." : ".";
    }
    play(make<GiftCelebration>(pictureOf(type), text), std::move(onComplete));
}

void AnimationCall::playGetCardAnimation(int cardid, Callback<> onComplete)
{
    const CardData* const card = GameMetaData::getCardDataByID(cardid);
    const std::string text = str(WordDataManager::WordCode.yougot, " ", card ? card->name : "");
    play(make<GiftCelebration>(Cardasset::getTextureByID(cardid), text), std::move(onComplete));
}

void AnimationCall::playClearAnimation(std::string_view type, const Kinds& item, const Amounts& value,
                                       Callback<> onComplete)
{
    play(make<ClearCelebration>(type, item, value), std::move(onComplete));
}

void AnimationCall::playLevelUp(int before, int level, Callback<> onComplete)
{
    // The troop's cost limit rises on odd levels, the most energy on even ones.
    const bool isBoth = level - before > 1;
    Kinds kinds;
    Amounts amounts;
    if (isBoth || level % 2 == 1) {
        kinds.emplace_back(COST);
        amounts.push_back(GameCalculations::getPlayerCostByLevel(level));
    }
    if (isBoth || level % 2 == 0) {
        kinds.emplace_back(ENERGY);
        amounts.push_back(GameCalculations::getPlayerEnergyByLevel(level));
    }
    playClearAnimation(LEVEL_UP, kinds, amounts, std::move(onComplete));
}

void AnimationCall::playEnhanceSpacielAnimation(std::string_view type, Callback<> onComplete)
{
    play(make<EnhanceCelebration>(type), std::move(onComplete));
}

void AnimationCall::playEnhanceAnimation(Ref<Texture> mainCardTex, const std::vector<Ref<Texture>>& enhancerTex,
                                         Callback<> onComplete)
{
    play(make<EnhanceSwirl>(mainCardTex, enhancerTex), std::move(onComplete));
}

void AnimationCall::playEvolveAnimation(Ref<Texture> mainCardTex, Ref<Texture> resultCardTex,
                                        const std::vector<Ref<Texture>>& slaveTex, Callback<> onComplete)
{
    play(make<EvolveSwirl>(std::move(mainCardTex), std::move(resultCardTex), slaveTex, frame().height),
         std::move(onComplete));
}

void AnimationCall::play(Ref<Celebration> celebration, Callback<> onComplete)
{
    clearTempSprite();
    auto interrupted = std::exchange(_onComplete, std::move(onComplete));
    _celebration = addChild(celebration);
    _celebration->moveTo(frame().width / 2, frame().height / 2);
    if (parent()) parent()->addChild(this); // over all that has come since
    showAllSprite();
    after(celebration->length, celebration, [this] { finish(); });
    interrupted.finish();
}

void AnimationCall::finish()
{
    hideAllSprite();
    clearTempSprite();
    auto completed = std::exchange(_onComplete, {});
    completed.finish();
}

void AnimationCall::showAllSprite()
{
    _dim->alpha(_celebration->dimming);
    _dim->visible(true);
}

void AnimationCall::clearTempSprite()
{
    if (const auto celebration = std::exchange(_celebration, nullptr)) celebration->destroy();
}
