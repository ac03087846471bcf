#include "battle/turn/EnemyStepController.h"

#include "base/Number.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillMonsterArchiveController.h"
#include "model/GameValue.h"

void EnemyStepController::startTurn(Done endTurnMonster)
{
    _endTurnMonster = std::move(endTurnMonster);
    _attacking = false;
    _gameModel.freeze();
    after(250ms, this, [this] { heal(); });
}

EnemyStepController::Monsters EnemyStepController::monsters() const
{
    return _gameModel.monsters()->monsters();
}

bool EnemyStepController::isStopped(const MonsterHeroViewController& monster) const
{
    return monster.activeSkillController()->slots.hasCurseStopRound();
}

void EnemyStepController::heal()
{
    AllDone all({"monsters that heal", this, [this] { count(); }});
    for (const auto& monster : monsters()) {
        const auto& buffs = monster->activeSkillController()->slots;
        const double amount = buffs.hasHealFullHP() ? GameValue::INFINIT : buffs.getHealFor9Turn();
        if (amount <= 0) continue;
        monster->heal(amount);
        monster->updateHPStatus(all.one("a monster that heals"));
    }
}

void EnemyStepController::count()
{
    for (const auto& monster : monsters())
        if (isStopped(*monster))
            monster->activeSkillController()->decreaseTurnAliveToBuffs();
        else
            monster->addTurn();
    castSkill(monsters(), 0, false);
}

void EnemyStepController::castSkill(Monsters casting, std::size_t next, bool lastHasCast)
{
    if (next == casting.size()) return lastHasCast ? void(after(500ms, this, [this] { attack(); })) : attack();
    const auto monster = casting[next];
    const auto goOn = [this, casting, next](const AttackOpponentData* blow, bool cast) {
        if (blow) {
            _gameModel.gameAnimateViewController->playPlayerAttackText(
                blow->attack, blow->myElement, blow->opponentHeroViewController->getPositionForParticleToAttack());
            blow->opponentHeroViewController->updateHPStatus();
        }
        if (_gameModel.checkPlayerAndMonsterHPKO()) return checkKO();
        if (cast && next + 1 < casting.size())
            after(800ms, this, [this, casting, next] { castSkill(casting, next + 1, true); });
        else
            castSkill(casting, next + 1, cast);
    };
    if (isStopped(*monster))
        goOn(nullptr, false);
    else
        monster->useActivateSkillIfCan(this, goOn);
}

void EnemyStepController::attack()
{
    std::vector<AttackOpponentData> blows;
    bool revives = false;
    auto& stages = _gameModel.monsters()->monsterStageController();
    const auto all = monsters();
    for (int index = 0; index < std::ssize(all); ++index) {
        const auto& monster = all[index];
        if (!monster->isAttackTurn() || isStopped(*monster)) continue;
        if (!revives && monster->monsterIsRevival() && stages.HaveCorpseToRevive()) {
            revives = true;
            continue;
        }
        blows.push_back({index, monster->element(), toInt(monster->attackValue()), 0, monster.get(),
                         _gameModel.playerHeroViewController.get()});
    }
    if (!revives) return launch(std::move(blows));
    _gameModel.gameAnimateViewController->ShowMonsterSkill(
        "Rise up !", {"\"Rise up !\"", this, [this, blows] {
                          _gameModel.monsters()->monsterStageController().ReviveDeadMonster(
                              {"monsters that rise", this, [this, blows] { launch(blows); }});
                      }});
}

void EnemyStepController::launch(std::vector<AttackOpponentData> blows)
{
    _attacking = true;
    if (blows.empty()) return endAttacks();
    const auto all = std::make_shared<AllDone>(Done("the monsters' blows", this, [this] { endAttacks(); }));
    const Done flown = all->one("blows that fly");
    _gameModel.gameAnimateViewController->monsterAttackToPlayer(
        std::move(blows), this, [this, all](AttackOpponentData& blow) { land(blow, *all); }, flown);
}

void EnemyStepController::land(AttackOpponentData& blow, AllDone& all)
{
    if (!_attacking) return;
    auto& troop = *_gameModel.playerHeroViewController.get();
    auto& animate = *_gameModel.gameAnimateViewController.get();
    const auto hit = troop.attack(blow);
    animate.playPlayerAttackText(toInt(hit.damage), blow.myElement, troop.getPositionForParticleToAttack());
    troop.updateHPStatus();
    if (hit.reflected <= 0) {
        if (_gameModel.checkPlayerAndMonsterHPKO()) endAttacks();
        return;
    }
    const Done reflected = all.one("a blow that comes back");
    animate.mirrorAttackFromPlayer(toInt(hit.reflected), blow, {"the player's mirror", this, [this, reflected] {
                                                                    if (_gameModel.checkPlayerAndMonsterHPKO())
                                                                        endAttacks();
                                                                    reflected();
                                                                }});
}

void EnemyStepController::endAttacks()
{
    if (!std::exchange(_attacking, false)) return;
    auto& group = *_gameModel.monsters();
    if (group.checkMonsterAlive())
        group.clearMonster({"beaten monsters that leave", this, [this] { checkKO(); }});
    else
        checkKO();
}

void EnemyStepController::checkKO()
{
    for (const auto& monster : monsters()) {
        monster->checkAlive();
        monster->updateTurn();
    }
    if (_gameModel.checkPlayerAndMonsterHPKO()) {
        _endTurnMonster.forget();
        return _gameModel.KO();
    }
    _gameModel.unfreeze();
    _gameModel.unfreezeCardAndPuzzle();
    _endTurnMonster();
}
