#pragma once

#include <cstdint>
#include <string_view>

/// The battle's arithmetic. Elements are words of Elements.
namespace ComputeUtil {

/// What a combo of so many gems is worth to a card of this attack.
double computeAttackEachCombo(double attack, int cells);

/// What all combos of a move together make of a card's worth.
std::int32_t combuteAttackByCombo(std::int32_t base, int combo);

/// Whether the target is weak against the attacker, or resists it.
bool checkLoseWay(std::string_view from, std::string_view to);
bool checkWinWay(std::string_view from, std::string_view to);

/// What a player of a tribe adds to each card.
double addPlayerAttack(double attack, std::string_view userElement);
double addPlayerMaxHP(double hp, std::string_view userElement);
double addPlayerRcr(double rcr, std::string_view userElement);
}
