#include "battle/turn/Step3_CardToEnemy.h"

#include "base/Number.h"
#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "rules/ComputeUtil.h"
#include "rules/PassiveSkillArchiveController.h"

void Step3_CardToEnemy::start()
{
    auto& turn = gameModel.playerAttackData;
    for (const auto& card : turn.cardComboDatas) {
        if (!card) continue;
        const AttackOpponentData blow{card->cardIndex, card->element,
                                      ComputeUtil::combuteAttackByCombo(toInt(card->baseAttack), card->combo),
                                      card->numBoom, gameModel.playerHeroViewController.get()};
        auto targets = gameModel.enemyGroupViewController->attackByPuzzle(blow, turn.isMoreOrEqual5);
        turn.attackOpponentData.insert(turn.attackOpponentData.end(), targets.begin(), targets.end());
        if (!targets.empty()) _blows.push_back(std::move(targets));
    }
    strike(0);
}

void Step3_CardToEnemy::strike(std::size_t card)
{
    if (card == _blows.size()) return lostLifeEnemy();
    gameModel.gameAnimateViewController->attackToAllEnemy(_blows[card],
                                                          {"a card's blows", this, [this, card] { strike(card + 1); }});
}

void Step3_CardToEnemy::lostLifeEnemy()
{
    const auto& passives = gameModel.playerHeroViewController->passiveSkillController();
    const double power = passives.getDebuffLostLifePower(), percent = passives.getDebuffLostLifePercent();
    if (power > 0 || percent > 0) {
        gameModel.playerHeroViewController->jump(PassiveTypeEnum::LOSTLIFE);
        gameModel.playerHeroViewController->jump(PassiveTypeEnum::LOSTLIFEPERCENT);
    }
    gameModel.enemyGroupViewController->lostLife(power, percent,
                                                 {"the troop's poison", this, [this] { skillRegenerateHealAndRCR(); }});
}

void Step3_CardToEnemy::skillRegenerateHealAndRCR()
{
    auto& troop = *gameModel.playerHeroViewController.get();
    const auto& passives = troop.passiveSkillController();
    double amount = 0;
    if (troop.buffs().slots.hasHealFullHP()) {
        amount = troop.maxHP() - troop.hp();
        if (troop.buffs().healMaxFromCard) troop.buffs().healMaxFromCard->jump();
    }
    else {
        const double heal = passives.getHealHP();
        const double recover = passives.getHPRecoverFromTotalRCRPercent() * troop.baseRCR() / 100;
        if (heal > 0) troop.jump(PassiveTypeEnum::HEAL);
        if (recover > 0) troop.jump(PassiveTypeEnum::RECOVER);
        amount = heal + recover + troop.buffs().slots.getHealFor9Turn();
    }
    troop.heal(amount);
    if (amount <= 0) return nextStep();
    if (!troop.buffs().slots.hasHealFullHP()) gameModel.duelAllPackageData.hpAfterPassiveHeal = toInt(troop.hp());
    gameModel.gameAnimateViewController->showHealEffect(troop.getPositionForParticleToAttack());
    troop.updateHPStatus(nextStep);
}
