#pragma once

#include "display/Container.h"
#include "model/Skill.h"

/// One box of the SkillDetailBox.
class SkillDetailItem : public Container {
public:
    /// Explains the spell of an element. Elements that no player has give an empty box.
    void addElementEffect(std::string_view element);

    /// Explains a passive or a leader skill. A second one stands below the first.
    void addFollwerSkillText(const PassiveSkill& skill, bool isLeader);

private:
    void add(Ref<Node> icon, const std::string& title, const std::string& description);

    double _y = 0;
};
