#pragma once

/// What a passive or leader skill does, by number.
namespace PassiveSkillType {
enum : int {
    BUFF_ATTACK_PERCENT_ALL = 0,
    BUFF_ATTACK_PERCENT_FIRE = 1,
    BUFF_ATTACK_PERCENT_FIRE_WATER = 2,
    BUFF_ATTACK_PERCENT_FIRE_FOREST = 3,
    BUFF_ATTACK_PERCENT_FIRE_LIGHT = 4,
    BUFF_ATTACK_PERCENT_FIRE_DARK = 5,
    MIRROR_DAMAGE_PERCENT = 6,
    BUFF_DEFENSE_PERCENT_ALL = 7,
    BUFF_DEFENSE_PERCENT_FIRE = 8,
    BUFF_DEFENSE_PERCENT_WATER = 9,
    BUFF_DEFENSE_PERCENT_LIGHT = 10,
    BUFF_DEFENSE_PERCENT_DARK = 11,
    BUFF_DEFENSE_DAMAGE_ALL = 12,
    BUFF_DEFENSE_DAMAGE_FIRE = 13,
    BUFF_DEFENSE_DAMAGE_WATER = 14,
    BUFF_DEFENSE_DAMAGE_LIGHT = 15,
    BUFF_DEFENSE_DAMAGE_DARK = 16,
    BUFF_INSTANT_DYING_PROTECT_HP_PERCENT = 17,
    HEALHP = 18,
    HPREC_PERCENT_FROM_TOTALRCR = 19,
    RCR_INCREASE_PERCENT = 20,
    BUFF_HP_MULTIPLIER_PERCENT = 21,
    DEBUFF_LOSTLIFE_DAMAGE = 22,
    DEBUFF_LOSTLIFE_PERCENT = 23,
    BUFF_TIME_MOVE_INCREASE = 24,
    BUFF_DUEL_STRATEGIC_TIME_INCREASE = 25,
    BUFF_DECREASE_ACTIVE_ROUND = 26,
    DEBUFF_INCREASE_ACTIVE_ROUND = 27,
    BUFF_INCREASE_COMBO = 28,
    BUFF_INCREASE_DRAG_TIME_AND_STRATEGIC_TIME = 29,
};
}

/// How several values of one kind become one total.
namespace PassiveSkillStackType {
enum : int {
    NONE_MAX = 0,      ///< the largest value
    NONE_MIN = 1,      ///< the smallest value
    STACK_ALL = 2,     ///< the sum of all
    STACK_LEADER = 3,  ///< the largest of the cards' passives, and the sum of all leader skills
    STACK_ELEMENT = 4, ///< the largest value, for each element on its own
};
}
