#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "model/Skill.h"

/// One kind of help or harm that works on a hero. While a finger rests on it, it tells which skills lie behind it.
class BuffIcon : public Container {
public:
    explicit BuffIcon(Ref<Texture> both, Ref<Texture> up = {}, Ref<Texture> down = {});

    std::vector<const PassiveSkill*> leaderSkills;
    std::vector<const PassiveSkill*> passiveSkills;
    std::vector<const ActiveSkill*> activeSkills;
    std::vector<int> activeSkillAliveRounds; ///< as shown, for each active skill

    void addLeaderSkillType(const PassiveSkill& skill);
    void addPassiveSkillType(const PassiveSkill& skill);
    void addActiveSkillType(const ActiveSkill& skill, int aliveRounds);
    void updateActiveBuffAliveRound(); ///< a round has passed
    void removeActiveSkillType(const ActiveSkill& skill);
    void resetActiveSkill();
};
