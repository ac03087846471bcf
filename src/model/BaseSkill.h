#pragma once

#include "model/PassiveSkillType.h"
#include "model/SkillCurse.h"

#include <string>

/// What a skill does, whatever its name and power. All skills of a type share one object, so that a change of
/// language, which replaces the description, reaches them all at once.
struct BaseSkill {
    BaseSkill(int skillType, std::string description = "",
              std::string_view skillCurseHeroType = SkillCurseHeroType::NOT_CURSE,
              std::string_view skillCurseType = "");

    /// The description with the power wherever it says "{POWER}".
    std::string getDescriptionByPowerString(std::string_view power) const;

    int skillType;
    std::string description;
    std::string_view skillCurseHeroType;
    std::string_view skillCurseType;
};

struct BaseActiveSkill : BaseSkill {
    using BaseSkill::BaseSkill;
};

/// Serves both as a card's passive skill and as its leader skill.
struct BasePassiveSkill : BaseSkill {
    BasePassiveSkill(int skillType, std::string description = "", int stacktype = PassiveSkillStackType::NONE_MAX,
                     std::string_view skillCurseHeroType = SkillCurseHeroType::NOT_CURSE,
                     std::string_view skillCurseType = "");

    int stacktype;
};
