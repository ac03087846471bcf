/*
 * Sets up the types of skills and fills a skill's power into its type's description.
 */
#include "model/BaseSkill.h"

BaseSkill::BaseSkill(int skillType, std::string description, std::string_view skillCurseHeroType,
                     std::string_view skillCurseType) :
    skillType(skillType),
    description(std::move(description)), skillCurseHeroType(skillCurseHeroType), skillCurseType(skillCurseType)
{
}

std::string BaseSkill::getDescriptionByPowerString(std::string_view power) const
{
    constexpr std::string_view marker = "{POWER}";
    // Works on a copy, because the other skills of this type need the marker for their own powers.
    std::string text = description;
    // Searches on behind the inserted power, so that a power which contains the marker itself
    // can't keep the loop going forever.
    for (auto at = text.find(marker); at != text.npos; at = text.find(marker, at + power.size()))
        text.replace(at, marker.size(), power);
    return text;
}

BasePassiveSkill::BasePassiveSkill(int skillType, std::string description, int stacktype,
                                   std::string_view skillCurseHeroType, std::string_view skillCurseType) :
    BaseSkill(skillType, std::move(description), skillCurseHeroType, skillCurseType),
    stacktype(stacktype)
{
}
