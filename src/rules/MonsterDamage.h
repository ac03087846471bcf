#pragma once

#include "model/MonsterData.h"
#include "rules/BuffSlots.h"

/// What a blow does to a monster, by the attacker's element, the monster's buffs and its armour.
double damageToMonster(double attack, std::string_view attackerElement, const MonsterData& monster,
                       const BuffSlots& buffs);

/// Armour so thick that every blow takes exactly one point.
inline constexpr double UNBREAKABLE = 99;
