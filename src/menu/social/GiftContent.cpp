#include "menu/social/GiftContent.h"

#include "base/Text.h"
#include "menu/rewards/AnimationCall.h"
#include "model/GameMetaData.h"
#include "model/WordDataManager.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/StyledLabel.h"

namespace {
Ref<Texture> headOf(const GiftData& gift)
{
    if (gift.gifticon == "item_bag") return Bigasset::icon_gift_bag;
    if (gift.gifticon == "energy") return Bigasset::icon_energybottle;
    if (gift.cardid <= 0) return Bigasset::icon_gallery;
    if (gift.cardRank == "epic") return Bigasset::icon_card_epic;
    if (gift.cardRank == "gold") return Bigasset::icon_card_gold;
    return gift.cardRank == "silver" ? Bigasset::icon_card_silver : Bigasset::icon_card_bronze;
}
}

GiftContent::GiftContent(const GiftData& gift)
{
    const auto& words = WordDataManager::WordCode;
    const auto holds = [this](int amount, const Ref<Texture>& shown, const char* unit, std::string_view type,
                              const std::string& text) {
        if (amount <= 0) return false;
        picture = shown;
        value = amount;
        description = str(amount, unit);
        animateType = type;
        giftText = text;
        return true;
    };
    if (holds(gift.coin, Bigasset::icon_gift_gold, " Gold", AnimationCall::COIN, words.gold)) return;
    if (holds(gift.energybottle, Bigasset::icon_energybottle, " Energy Bottle", AnimationCall::ENERGYBOTTLE,
              words.energybottle))
        return;
    if (holds(gift.lifebottle, Bigasset::icon_lifebottle, " Life Bottle", AnimationCall::LIFEBOTTLE, words.lifebottle))
        return;
    if (holds(gift.gems, Bigasset::icon_buy1gems, gift.gems > 1 ? " Gems" : " Gem", AnimationCall::GEM, "gem")) return;
    if (const CardData* const card = GameMetaData::getCardDataByID(gift.cardid)) {
        picture = Ref<Texture>(Cardasset::getTextureByID(gift.cardid));
        value = 1;
        description = "Card: " + card->name;
        animateType = str(gift.cardid);
        giftText = words.card;
        isCard = true;
        return;
    }
    picture = Bigasset::icon_exp;
    description = "Some EXP";
    animateType = AnimationCall::EXP;
    giftText = words.someexp;
    isExp = true;
}

Ref<Container> GiftContent::panel(const GiftData& gift) const
{
    constexpr double width = 560;
    const auto panel = make<BG9Slide>(250, nullptr, BG9Slide::DOWN);
    panel->initWithQuad(230, 5);
    const auto head = panel->addChild(make<Image>(headOf(gift)));
    head->moveTo((width - head->width()) / 2, -head->height() / 2);
    const auto write = [&panel](const std::string& text, double y) {
        const auto line = panel->addChild(
            make<TextField>(500, 36, text, WordDataManager::CorrectFont("Kozuka"), 24, StyledLabel::COLOUR_BROWN));
        line->autoScale(true);
        line->moveTo((width - line->width()) / 2, y);
    };
    write(gift.giftname, 45);
    const auto content = panel->addChild(make<Image>(picture));
    content->moveTo((width - content->width()) / 2, 86);
    write(description, 86 + content->height() + 8);
    return panel;
}
