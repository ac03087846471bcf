#include "battle/turn/PlayerCombos.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "model/GameInitialData.h"
#include "rules/PassiveSkillArchiveController.h"

int countCombos(std::size_t combos)
{
    const auto& troop = *GameModel::getInstance().playerHeroViewController.get();
    return toInt(combos + troop.passiveSkillController().getIncreaseCombo() + troop.buffs().slots.getAddCombo());
}

ComboTroop comboTroop()
{
    const auto& hero = *GameModel::getInstance().playerHeroViewController.get();
    const auto& deck = GameInitialData::battleDeck.cards;
    ComboTroop troop;
    troop.baseRCR = hero.baseRCR();
    for (std::size_t slot = 0; slot < deck.size(); ++slot)
        if (deck[slot]) {
            troop.elements[slot] = deck[slot]->cardData()->element;
            troop.attacks[slot] = hero.getAttackByCardIndex(static_cast<int>(slot));
        }
    return troop;
}

bool deckHasElement(const std::string& element)
{
    return std::ranges::any_of(GameInitialData::battleDeck.cards,
                               [&element](const auto& card) { return card && card->cardData()->element == element; });
}
