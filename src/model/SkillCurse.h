#pragma once

#include <string_view>

/// Whose side a skill works on.
namespace SkillCurseHeroType {
inline constexpr std::string_view CURSE_ME = "curseme";
inline constexpr std::string_view CURSE_OPPONENT = "curseopponent";
inline constexpr std::string_view CURSE_ALL = "curseall";
inline constexpr std::string_view CURSE_REMOVE = "curseremove";
inline constexpr std::string_view NOT_CURSE = "notcurse";
}

/// Which of a hero's status icons lists a skill; an empty text for none.
namespace SkillCurseType {
inline constexpr std::string_view ATTACK = "attack";
inline constexpr std::string_view DEFENSE = "defense";
inline constexpr std::string_view HEAL = "heal";
inline constexpr std::string_view CURSE = "curse";
inline constexpr std::string_view POISON = "poison";
inline constexpr std::string_view AGILITY = "agility";
}
