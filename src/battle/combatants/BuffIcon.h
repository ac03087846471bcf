#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "model/Skill.h"

/// One kind of help or harm that works on a hero. While a finger rests on it, the battle tells which skills lie behind
/// it. It shows an arrow up for help, down for harm, or both.
class BuffIcon : public Container {
public:
    /// An icon without arrows has one picture for all.
    explicit BuffIcon(Ref<Texture> both, Ref<Texture> up = {}, Ref<Texture> down = {});

    std::vector<const PassiveSkill*> leaderSkills;
    std::vector<const PassiveSkill*> passiveSkills;
    std::vector<const ActiveSkill*> activeSkills;
    std::vector<int> activeSkillAliveRounds; ///< as shown, for each active skill

    // Of several shields against the same element only the strongest is listed.
    void addLeaderSkillType(const PassiveSkill& skill) { file(skill, leaderSkills); }
    void addPassiveSkillType(const PassiveSkill& skill) { file(skill, passiveSkills); }

    void addActiveSkillType(const ActiveSkill& skill, int aliveRounds);
    void updateActiveBuffAliveRound(const ActiveSkill& skill, int aliveRounds);
    void removeActiveSkillType(const ActiveSkill& skill);
    void resetActiveSkill();

private:
    using Skills = std::vector<const PassiveSkill*>;
    void file(const PassiveSkill& skill, Skills& list);
    void fileByElement(const PassiveSkill& skill, Skills& list);
    void redraw();

    const Ref<Texture> _both, _up, _down;
    const Ref<Image> _picture;
};
