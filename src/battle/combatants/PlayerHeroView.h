#pragma once

#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/StatusBarView.h"

/// The player's row of cards above the bars of life and recovery.
class PlayerHeroView : public Container {
public:
    PlayerHeroView();

    const Ref<StatusBarView> statusBarView = make<StatusBarView>(392);

    Ref<PlayerCard> addCards(Ref<Image> picture, int slot, const std::string& element);

private:
    const Ref<Container> _cards = make<Container>();
    const Ref<Container> _hud = make<Container>();
    const Ref<Container> _texts = make<Container>();
};
