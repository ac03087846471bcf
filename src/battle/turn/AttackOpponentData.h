#pragma once

#include "battle/combatants/IHeroViewController.h"

/// One blow on its way from one fighter to another.
struct AttackOpponentData {
    int fromCardIndex = -1; ///< the card's deck slot, the monster's place on the field, -1 for a monster's skill
    std::string myElement;  ///< the attacker's
    int attack = 0;         ///< before the target's defences; after a card's or a skill's blow the damage that it did
    int numBoom = 0;        ///< gems in the card's largest combo
    Ref<IHeroViewController> fromHeroViewController;
    Ref<IHeroViewController> opponentHeroViewController;
};
