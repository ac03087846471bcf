#include "menu/rewards/RewardStrip.h"

#include "base/Text.h"
#include "display/Image.h"
#include "display/TextField.h"
#include "menu/rewards/AnimationCall.h"
#include "model/ArdentideText.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

namespace {
Texture* miniIcon(std::string_view kind)
{
    using A = AnimationCall;
    if (kind == A::EXP) return Bigasset::battle_iconstatus_treasure;
    if (kind == A::COIN) return Bigasset::battle_iconstatus_coin;
    if (kind == A::BAGSLOT || kind == A::COST) return Bigasset::miniicon_cost;
    if (kind == A::ENERGYBOTTLE || kind == A::ENERGY) return Bigasset::miniicon_energybottle;
    if (kind == A::LIFEBOTTLE) return Bigasset::miniicon_lifebottle;
    if (kind == A::GEM) return Bigasset::miniicon_gem;
    if (kind == A::CARD) return Bigasset::miniicon_card;
    return Bigasset::BlankTexture;
}

std::string wording(std::string_view kind, int amount, bool isAlone)
{
    const std::string number = ArdentideUtil::addCommaOnText(std::to_string(amount));
    const auto& words = WordDataManager::WordCode;
    const std::string& change = isAlone ? words.increaseto : words.upto;
    if (kind == AnimationCall::COST) return str("Cost ", change, " ", number);
    if (kind == AnimationCall::ENERGY) return str("Energy ", change, " ", number);
    return "+ " + number;
}
}

RewardStrip::RewardStrip(const std::vector<std::string>& kinds, const std::vector<int>& amounts)
{
    constexpr double gap = 10, ends = 50;
    const auto groups = make<Container>();
    double width = 0;
    for (std::size_t i = 0; i < kinds.size(); ++i) {
        const auto shown = groups->addChild(group(kinds[i], wording(kinds[i], amounts.at(i), kinds.size() == 1)));
        shown->x(width);
        width += shown->width() + gap;
    }
    width -= gap;

    // Many rewards need the longer bar.
    const auto picture = [&](Texture* bar) { return width + ends <= bar->width(); };
    const auto bar =
        addChild(make<Image>(picture(Bigasset::bar_red_mid) ? Bigasset::bar_red_mid : Bigasset::bar_red_long));
    bar->x(-bar->width() / 2);
    const double scale = std::min(1.0, (bar->width() - ends) / std::max(1.0, width));
    addChild(groups)->scale(scale);
    groups->moveTo(-width * scale / 2, bar->height() / 2 - 16 * scale);
}

Ref<Container> RewardStrip::group(const std::string& kind, const std::string& text)
{
    const auto group = make<Container>();
    const auto icon = group->addChild(make<Image>(miniIcon(kind)));
    if (kind == AnimationCall::CARD) icon->y(-4);
    const auto label =
        group->addChild(make<TextField>(0, 39, text, WordDataManager::CorrectFont("Futura"), 22, 0xFFFFFF));
    label->autoSize(AutoSize::width);
    label->moveTo(icon->width() + 3, -7);
    return group;
}
