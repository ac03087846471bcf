#pragma once

#include "model/Skill.h"
#include "presentation/PopupBaseView.h"

/// Asks whether to use a card's skill.
class ActiveSkillPopup : public PopupBaseView {
public:
    ActiveSkillPopup(const ActiveSkill& activeSkill, int cardDataID, Callback<> okFunction);
};
