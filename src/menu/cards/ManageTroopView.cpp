#include "menu/cards/ManageTroopView.h"

#include "base/Text.h"
#include "menu/cards/SkillDetailBox.h"
#include "menu/cards/TroopTotalsPanel.h"
#include "model/UserData.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr double left = 40, slotWidth = 112, pictureMargin = 6;
constexpr double costY = 8, badgesY = 41, slotsY = 65, totalsY = 227;
constexpr std::uint32_t white = 0xFFFFFF;
}

void ManageTroopView::installize()
{
    int slot = 0;
    for (const auto& card : UserData::getInstance()->troop()) addSlot(slot++, card);
    updateTeamParamiter();

    const auto panel = addChild(make<Quad>(frame().width, 330, 0x000000));
    panel->y(totalsY + 108);
    panel->alpha(0.6);
    addChild(make<SkillDetailBox>())->y(391);
}

void ManageTroopView::addSlot(int slot, const UserCard* card)
{
    const double x = left + slotWidth * slot;
    const auto place = addChild(make<Container>());
    place->name(str("slot", slot));
    place->moveTo(x, slotsY);
    slotTouch[slot] = card ? addCard(*place, *card) : addEmptyPlace(*place);

    const auto badge = addChild(ArdentideUtil::getTroopIconByIndex(slot)); // on the upper edge
    badge->moveTo(x + (slotWidth - badge->width()) / 2, badgesY);
    badge->touchable(false);
}

Ref<TouchComposerWithSound> ManageTroopView::addEmptyPlace(Container& place)
{
    place.addChild(make<Quad>(slotWidth, 156, 0x000000));
    place.addChild(make<Image>(Bigasset::icon_normol_bg))->moveTo(pictureMargin, 28);
    return make<TouchComposerWithSound>(&place);
}

Ref<TouchComposerWithSound> ManageTroopView::addCard(Container& place, const UserCard& card)
{
    constexpr double badgeY = 78; // on the picture's lower edge
    const CardData& data = *card.cardData();
    place.addChild(ArdentideUtil::getBgByElement(data.element));
    const auto picture = place.addChild(make<Image>(Cardasset::getTextureByID(card.cardDataID())));
    picture->moveTo(pictureMargin, pictureMargin);
    const auto dim = place.addChild(make<Quad>(100, 100, 0x000000));
    dim->moveTo(pictureMargin, pictureMargin);
    dim->alpha(0.5);
    dim->visible(false);

    const auto badge = place.addChild(make<Image>(Bigasset::mini_arrow_bg));
    badge->moveTo(pictureMargin, badgeY);
    place.addChild(make<Image>(Bigasset::miniicon_cost))->moveTo(pictureMargin, badgeY);
    const auto add = [&](const std::string& text, HAlign align, const Rect& where) {
        const auto field = place.addChild(make<TextField>(where.width, where.height, text, "Futura", 24, 0xFFFFFF));
        field->hAlign(align);
        field->autoScale(true);
        field->moveTo(where.x, where.y);
    };
    add(str(data.cost()), HAlign::left, {pictureMargin + 33, badgeY, 30, 32});
    add(card.level >= data.maxLevel() ? "*" : str("#", card.level), HAlign::right, {8, 110, 96, 40});

    const auto touch = make<TouchComposerWithSound>(&place);
    const auto darken = [dim = dim.get()](bool value) { return [dim, value](Node&) { dim->visible(value); }; };
    touch->initAsButtonWithBehaviorWithSound(dim, darken(true), darken(false));
    return touch;
}

void ManageTroopView::updateTeamParamiter()
{
    const UserData& player = *UserData::getInstance();
    for (const double y : {totalsY - 4, totalsY + 104}) {
        const auto line = addChild(make<Image>(Bigasset::line_texture));
        line->width(frame().width);
        line->y(y);
    }
    addChild(make<TroopTotalsPanel>(TroopTotals(player.troop(), player.element)))->moveTo(left, totalsY);
}

void ManageTroopView::addCostLabel(int totalTroopCost)
{
    addChild(make<Image>(Bigasset::miniicon_cost))->moveTo(left, costY);
    const int limit = UserData::getInstance()->cost();
    const auto cost = addChild(make<TextField>(300, 32, str("Cost: ", totalTroopCost, "/", limit), "FuturaX", 28,
                                               totalTroopCost > limit ? 0xFF0000 : white));
    cost->hAlign(HAlign::left);
    cost->moveTo(left + 40, costY);
}
