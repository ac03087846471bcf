#include "battle/combatants/PlayerHeroView.h"

#include "battle/GameTimePossitionEnum.h"
#include "presentation/Bigasset.h"

using namespace GameTimePossitionEnum;

PlayerHeroView::PlayerHeroView()
{
    const auto row = addChild(make<Image>(Bigasset::bg_status_bar));
    row->y(INITAL_CARD_Y);
    row->touchable(false);
    _texts->touchable(false);
    for (const auto& layer : {_cards, _hud, _texts}) addChild(layer);
    _hud->addChild(statusBarView->Root_HUD);
    _texts->addChild(statusBarView->Root_Text);
    addChild(statusBarView->particleRCR);
}

Ref<PlayerCard> PlayerHeroView::addCards(Ref<Image> picture, int slot, const std::string& element)
{
    const auto card = make<PlayerCard>(slot == 0 || slot == 5);
    card->initWithImage(std::move(picture), element);
    card->x(MARGIN_LEFT_RIGHT_CARD + slot * SLOT_CARD_WIDTH + (SLOT_CARD_WIDTH - CARD_WIDTH) / 2);
    card->y(INITAL_CARD_Y);
    _cards->addChild(card->Root_Card);
    _hud->addChildAt(card->Root_HUD, 0);
    _texts->addChild(card->Root_Text);
    return card;
}
