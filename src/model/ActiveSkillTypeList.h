#pragma once

#include "base/Xml.h"
#include "model/ActiveSkillType.h"
#include "model/BaseSkill.h"

/// The base types of all active skills.
class ActiveSkillTypeList {
public:
    /// The base type of this number, or none.
    static const BaseActiveSkill* getActiveSkillByType(int type);

    static int getTotalSkill();

    /// Takes the root of a language's activeskill.xml.
    static void SetDescription(const XmlNode& skillDesc);
};
