#pragma once

#include "battle/skills/ActiveSkillMonsterArchiveController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "rules/AllDuelPackageData.h"

class OpponentHeroViewController;

/// The buffs and curses that run on the opponent of a duel, and what the opponent's skills do here. Lives are taken
/// from the turn that the other device has sent.
class ActiveSkillOpponentArchiveController final : public ActiveSkillMonsterArchiveController {
public:
    explicit ActiveSkillOpponentArchiveController(OpponentHeroViewController* hero);

    void addBuffActive(ActiveSkillMonsterBuff* buff) override;
    void removeBuffActive(ActiveSkillMonsterBuff* buff) override;

    /// Shows the use of a skill, with all that lasts of it.
    void replay(const ActiveSkillDuelPackageData& use);

private:
    Ref<ActiveSkillPlayerBuff> usedSkill(const ActiveSkillDuelPackageData& use) const;
    void last(ActiveSkillPlayerBuff& skill, int rounds, ActiveSkillMonsterArchiveController& on);
    void attackFromOpponentToPlayer(const ActiveSkillPlayerBuff& skill, const ActiveSkillDuelPackageData& use);

    OpponentHeroViewController& _hero;
};
