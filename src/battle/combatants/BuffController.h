#pragma once

#include "battle/combatants/BuffIcon.h"

class StatusBarView;

/// The six buff icons on a hero's status bar.
class BuffController : public Object {
public:
    explicit BuffController(StatusBarView& statusBar);

    void addLeaderSkill(const PassiveSkill& skill);
    void addPassiveSkill(const PassiveSkill& skill);
    void addActiveSkill(const ActiveSkill& skill, int aliveRounds); ///< with the sign of the buff
    void removeActiveSkill(const ActiveSkill& skill);

    /// The icon for a word of SkillCurseType; null for any other.
    BuffIcon* getSkillIconByCurseType(std::string_view curseType) const;
};
