#include "menu/quests/CompanionList.h"

#include "menu/cards/LongPress.h"
#include "menu/quests/SelectCompanionItemView.h"
#include "presentation/SingleCardIconHold.h"

Ref<TouchComposerWithSound> CompanionList::addCompanion(const FightingPartnerData& partner, UIViewController& page)
{
    const auto line = make<Container>();
    const auto row = line->addChild(make<SelectCompanionItemView>(partner));
    row->name("companion" + std::to_string(_index));

    // Unseen above the card's picture, and no part of the row, which must not hear of these touches.
    const auto card = line->addChild(make<Quad>(row->card->width(), row->card->height()));
    card->alpha(0);
    card->x(row->card->x());
    if (partner.card) {
        const auto detail = make<SingleCardIconHold>(partner.card, nullptr, this, &page);
        const auto touch = make<TouchComposerWithSound>(card);
        make<LongPress>(touch, 300ms)->held(this, [detail] { detail->callCardDetailFunction(); });
    }

    addRow(line, 20);
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}
