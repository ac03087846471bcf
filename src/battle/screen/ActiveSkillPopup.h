#pragma once

#include "base/Callback.h"
#include "display/Container.h"
#include "model/Skill.h"

/// Asks whether to use a card's skill.
class ActiveSkillPopup : public Container {
public:
    ActiveSkillPopup(const ActiveSkill& activeSkill, int cardDataID, Callback<> okFunction);
};
