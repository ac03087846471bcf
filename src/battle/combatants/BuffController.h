#pragma once

#include "battle/combatants/BuffIcon.h"
#include "battle/combatants/StatusBarView.h"
#include "rules/PassiveCard.h"

#include <map>

/// The six buff icons on a hero's status bar.
class BuffController : public Object {
public:
    explicit BuffController(StatusBarView& statusBar);

    void addPassives(const std::vector<PassiveCard>& skills);       ///< of the whole troop, leader skills too
    void addActiveSkill(const ActiveSkill& skill, int aliveRounds); ///< with the sign of the buff
    void removeActiveSkill(const ActiveSkill& skill);

    /// The icon for a word of SkillCurseType; null for any other.
    BuffIcon* getSkillIconByCurseType(std::string_view curseType) const;

private:
    std::map<std::string_view, Ref<BuffIcon>> _icons;
};
