#pragma once

#include "model/Skill.h"

#include <string_view>

/// The kinds of work that passive and leader skills do.
namespace PassiveTypeEnum {
inline constexpr std::string_view BUFFATTACKPERCENT = "buffattackpercent";
inline constexpr std::string_view REFLEX = "reflex";
inline constexpr std::string_view BUFFDEFENCEPERCENT = "buffdefencepercent";
inline constexpr std::string_view BUFFDEFENCE = "buffdefence";
inline constexpr std::string_view REVIVE = "revive";
inline constexpr std::string_view HEAL = "heal";
inline constexpr std::string_view RECOVER = "recover";
inline constexpr std::string_view RCRUP = "rcrup";
inline constexpr std::string_view HPUP = "hpup";
inline constexpr std::string_view LOSTLIFE = "lostlife";
inline constexpr std::string_view LOSTLIFEPERCENT = "lostlifepercent";
inline constexpr std::string_view DRAGTIME = "dragtime";
inline constexpr std::string_view STRATEGYTIME = "strategytime";
inline constexpr std::string_view DECREASEROUND = "decreaseround";
inline constexpr std::string_view INCREASEROUND = "increaseround";
inline constexpr std::string_view ADDCOMBO = "addcombo";
inline constexpr std::string_view ALLTIME = "alltime";
}

/// Which card's skill works, so that the card can hop when it does.
struct PassiveCard {
    int cardIndex = 0; ///< deck slot
    const PassiveSkill* passiveSkill = nullptr;
    bool isLeader = false;
    std::string_view passiveType; ///< a word of PassiveTypeEnum
};
