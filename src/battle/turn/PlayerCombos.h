#pragma once

#include "rules/ComboTotals.h"

/// The number of combos with what the troop's skills add to it.
int countCombos(std::size_t combos);

/// What the cards of the battle's deck bring at this moment.
ComboTroop comboTroop();

bool deckHasElement(const std::string& element);
