#pragma once

#include "model/ActiveSkillType.h"
#include "model/BaseSkill.h"

namespace pugi {
class xml_node;
}

/// The base types of all active skills.
class ActiveSkillTypeList {
public:
    /// The base type of this number, or none.
    static const BaseActiveSkill* getActiveSkillByType(int type);

    static int getTotalSkill();

    /// Takes the root of a language's activeskill.xml.
    static void SetDescription(const pugi::xml_node& skillDesc);
};
