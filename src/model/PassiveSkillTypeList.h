#pragma once

#include "base/Xml.h"
#include "model/BaseSkill.h"
#include "model/PassiveSkillType.h"

/// The base types of all passive and leader skills.
class PassiveSkillTypeList {
public:
    /// The base type of this number, or none.
    static const BasePassiveSkill* getPassiveSkillByType(int type);

    static int getTotalSkill();

    /// Takes the root of a language's passiveskill.xml.
    static void SetDescription(const XmlNode& skillDesc);
};
