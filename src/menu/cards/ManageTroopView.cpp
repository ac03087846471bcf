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
constexpr double costY = 209, badgesY = 240, slotsY = 272, totalsY = 430;
constexpr std::uint32_t white = 0xFFFFFF;
}

void ManageTroopView::installize()
{
    int slot = 0;
    for (const auto& card : UserData::getInstance()->troop()) addSlot(slot++, card);
    updateTeamParamiter();

    const auto panel = addChild(make<Quad>(frame().width, 300, 0x000000));
    panel->y(totalsY + 108);
    panel->alpha(0.6);
    addChild(make<SkillDetailBox>())->y(596);
}

void ManageTroopView::addSlot(int slot, const UserCard* card)
{
    const double x = left + slotWidth * slot;
    const auto badge = addChild(ArdentideUtil::getTroopIconByIndex(slot));
    badge->moveTo(x + (slotWidth - badge->width()) / 2, badgesY);

    const auto place = addChild(make<Container>());
    place->name(str("slot", slot));
    place->moveTo(x, slotsY);
    if (card) {
        slotTouch[slot] = addCard(*place, *card);
        return;
    }
    place->addChild(make<Quad>(slotWidth, 156, 0x000000));
    place->addChild(make<Image>(Bigasset::icon_normol_bg))->moveTo(pictureMargin, pictureMargin);
    slotTouch[slot] = make<TouchComposerWithSound>(place);
}

Ref<TouchComposerWithSound> ManageTroopView::addCard(Container& place, const UserCard& card)
{
    const CardData& data = *card.cardData();
    place.addChild(ArdentideUtil::getBgByElement(data.element));
    const auto picture = place.addChild(make<Image>(Cardasset::getTextureByID(card.cardDataID())));
    picture->moveTo(pictureMargin, pictureMargin);
    const auto dim = place.addChild(make<Quad>(100, 100, 0x000000));
    dim->moveTo(pictureMargin, pictureMargin);
    dim->alpha(0.5);
    dim->visible(false);

    const auto badge = place.addChild(make<Image>(Bigasset::mini_arrow_bg));
    badge->moveTo(0, 116);
    place.addChild(make<Image>(Bigasset::miniicon_cost))->moveTo(0, 116);
    const auto add = [&](const std::string& text, HAlign align, double x, double width) {
        const auto field = place.addChild(make<TextField>(width, 32, text, "Futura", 24, 0xFFFFFF));
        field->hAlign(align);
        field->autoScale(true);
        field->moveTo(x, 116);
    };
    add(str(data.cost()), HAlign::left, 33, 30);
    add(card.level >= data.maxLevel() ? "*" : str("#", card.level), HAlign::right, 50, 58);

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
    if (!_cost) {
        addChild(make<Image>(Bigasset::miniicon_cost))->moveTo(left, costY);
        _cost = addChild(make<TextField>(300, 32, "", "FuturaX", 28, white));
        _cost->hAlign(HAlign::left);
        _cost->moveTo(left + 40, costY);
    }
    const int limit = UserData::getInstance()->cost();
    _cost->text(str("Cost: ", totalTroopCost, "/", limit));
    _cost->colour(totalTroopCost > limit ? 0xFF0000 : white);
}
