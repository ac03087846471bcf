#include "menu/quests/AllianceDetailView.h"

#include "base/Text.h"
#include "menu/cards/SkillDetailBox.h"
#include "menu/cards/TroopTotalsPanel.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/SingleCardIconLoader.h"

namespace {
constexpr double slotWidth = 112, rowScale = 0.835;
constexpr int companionSlot = 5;
constexpr double boxY = 326; ///< of the skills; its tabs stand above it
}

AllianceDetailView::AllianceDetailView(Ref<Texture> scene, Ref<UserCard> companion, UIViewController& page)
{
    const auto picture = addChild(make<Image>(std::move(scene)));
    picture->scale(1.25);
    picture->y(-8);
    addChild(make<Image>(Bigasset::topbar_down))->x((640 - Bigasset::topbar_down->width()) / 2);

    const auto row = addChild(make<Container>());
    row->scale(rowScale);
    row->moveTo((640 - 6 * slotWidth * rowScale) / 2, 22);
    const auto& player = *UserData::getInstance();
    for (int slot = 0; slot < std::ssize(player.troop()); ++slot) addCard(*row, player.troop()[slot], slot, page);
    addCard(*row, companion, companionSlot, page);

    const auto totals = addChild(make<TroopTotalsPanel>(TroopTotals(player.troop(), player.element, companion)));
    totals->moveTo(40, 168);

    const auto dark = addChild(make<Quad>(560, 215, 0x000000));
    dark->moveTo(40, boxY);
    dark->alpha(0.6);
    addChild(make<SkillDetailBox>(companion))->y(boxY);

    const auto start =
        addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_long_red_withbolder), WordDataManager::WordCode.startquest,
                                   WordDataManager::CorrectFont("Kozuka"), 24, 5));
    start->name("startquest");
    start->moveTo((640 - start->width()) / 2, 546);
    questStartTouch = make<TouchComposerWithSound>(start)->initAsAlphaButtonWithSound();
}

void AllianceDetailView::addCard(Container& row, UserCard* card, int slot, UIViewController& page)
{
    const auto place = row.addChild(make<Container>());
    place->x(slot * slotWidth);
    const auto badge =
        slot == companionSlot ? make<Image>(Bigasset::icon_companian) : ArdentideUtil::getTroopIconByIndex(slot);
    badge->x((slotWidth - badge->width()) / 2);
    badge->y(-badge->height() / 2);
    if (!card) {
        place->addChild(make<Quad>(slotWidth, 156, 0x000000));
        place->addChild(make<Image>(Bigasset::icon_normol_bg))->moveTo(6, 6);
    }
    else {
        const auto& data = *card->cardData();
        place->addChild(ArdentideUtil::getBgByElement(data.element));
        const auto picture = place->addChild(make<SingleCardIconLoader>(card));
        picture->onHoldTouch(this, &page);
        picture->loadSmallImage();
        picture->moveTo(6, 6);
        const auto level = place->addChild(make<TextField>(
            slotWidth, 34, card->level >= data.maxLevel() ? "*" : str("#", card->level), "Futura", 24, 0xFFFFFF));
        level->y(114);
    }
    place->addChild(badge);
}
