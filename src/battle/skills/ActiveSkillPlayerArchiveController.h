#pragma once

#include "base/Timer.h"
#include "battle/skills/ActiveSkillMonsterArchiveController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"

/// The buffs and curses that run on the player, shown by the icons of the status bar, and what the cards' skills do.
class ActiveSkillPlayerArchiveController : public ActiveSkillMonsterArchiveController {
public:
    using ActiveSkillMonsterArchiveController::ActiveSkillMonsterArchiveController;

    Weak<PlayerCard> healMaxFromCard; ///< whose heal runs; one to full life lets it hop each turn

    void addBuffActive(ActiveSkillMonsterBuff* buff) override;
    void removeBuffActive(ActiveSkillMonsterBuff* buff) override;

    // To the enemies.

    void attackEnemy(ActiveSkillPlayerBuff& skill);
    void lostLifeEnemy(ActiveSkillPlayerBuff& skill);
    void dispelOffensive();
    void dispelDefence();
    void dispelAll();
    void delayEnemies(int rounds); ///< their skills take longer to charge

    // To the player.

    void healHP(double value);

    // To the board.

    void changeElment(std::string_view from, std::string_view to);
    void freeMove(Seconds time);

    // To the other cards that still charge.

    void decreaseActiveRoundBy(const ActiveSkillPlayerBuff& caster, int rounds);
    void decreaseActiveRoundByHalf(const ActiveSkillPlayerBuff& caster);
    void instantTurn(const ActiveSkillPlayerBuff& caster);

    /// Shows what the player has to answer before a skill works. In a duel it leaves when the time is over.
    void ask(const Ref<Node>& question);

    // Skills of others: the player chooses one, and it is used once from the caster's place.

    void copySkillFromMyCard(ActiveSkillPlayerBuff& caster);
    void copySkillFromEnemyCard(ActiveSkillPlayerBuff& caster);

private:
    void endCast(const ActiveSkillPlayerBuff& skill, int power);
    std::vector<Ref<ActiveSkillPlayerBuff>> otherCards(const ActiveSkillPlayerBuff& caster) const;
};
