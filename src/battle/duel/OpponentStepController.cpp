#include "battle/duel/OpponentStepController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/ActiveSkillOpponentArchiveController.h"
#include "battle/duel/DuelGameAnimateViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "presentation/GameSoundManager.h"
#include "rules/ComputeUtil.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
/// The time that each of so many skills is shown. Watching them takes no longer than a turn.
Seconds timeOfEach(std::size_t skills)
{
    constexpr Seconds unhurried = 1.8s, turn{GameTimePossitionEnum::TIME_DUEL_STRATEGIC_SECOND};
    return std::min(unhurried, turn / (2 * skills));
}

GameModel& battle()
{
    return GameModel::getInstance();
}
}

void OpponentStepController::startTurn(std::string_view data, Done onComplete)
{
    if (_isReplaying) return;
    _turn = AllDuelPackageData::read(data);
    _isReplaying = true;
    _done = std::move(onComplete);
    battle().freeze();
    battle().duelGameViewController->stopTime();
    AllDone all({"the opponent's turn on the screen", this, [this] { finish(); }});
    if (_turn.puzzleDiamondList)
        battle().puzzleViewController->setPuzzle(*_turn.puzzleDiamondList, all.one("the opponent's board"));
    _shown = all.one("what the opponent did");
    skill(0);
}

void OpponentStepController::skill(std::size_t next)
{
    const auto& uses = _turn.activeSkillDuelPackageDatas;
    if (next == uses.size())
        return uses.size() < 2 ? combos()
                               : void(after(timeOfEach(uses.size()) * uses.size(), this, [this] { combos(); }));
    battle().opponent().updateActiveTurnStatusAllCard(uses[next].counters);
    battle().opponent().buffs().replay(uses[next]);
    if (next + 1 == uses.size()) return skill(next + 1);
    after(timeOfEach(uses.size()), this, [this, next] { skill(next + 1); });
}

void OpponentStepController::combos()
{
    if (_turn.cardComboDatas.empty()) return heal();
    auto& opponent = battle().opponent();
    auto& animate = *battle().duelGameAnimateViewController.get();
    AllDone all({"the opponent's totals", this, [this] { blow(0); }});
    if (const auto& heart = _turn.heartComboData) {
        opponent.heal(ComputeUtil::combuteAttackByCombo(toInt(heart->baseAttack), heart->combo));
        const Done counted = all.one("the opponent's hearts");
        animate.countCardCombo(*heart, {"the opponent's hearts that count", this, [counted] {
                                            auto& opponent = battle().opponent();
                                            battle().gameAnimateViewController->showHealEffect(
                                                opponent.getPositionForParticleToAttack());
                                            opponent.updateHPStatus();
                                            counted();
                                        }});
    }
    for (const auto& card : _turn.cardComboDatas)
        if (card) animate.countCardCombo(*card, all.one("the total of an opponent's card"));
    const int bonus =
        toInt(opponent.passiveSkillController().getIncreaseCombo()) + opponent.buffs().slots.getAddCombo();
    GameSoundManager::getInstance().playComboText(_turn.combo + bonus - 1);
}

void OpponentStepController::blow(std::size_t next)
{
    const auto& blows = _turn.attackDuelOpponentDatas;
    if (next == blows.size())
        return battle().playerHeroViewController->updateHPStatus({"the player's life", this, [this] { heal(); }});
    battle().duelGameAnimateViewController->opponentAttackToPlayer(
        blows[next], {"the opponent's blow", this, [this, next] {
                          const auto& blow = _turn.attackDuelOpponentDatas[next];
                          auto& player = *battle().playerHeroViewController.get();
                          player.hp(blow.opponentHP);
                          player.updateHPStatus();
                          battle().opponent().hp(blow.selfHP);
                          if (blow.reflex > 0)
                              battle().gameAnimateViewController->mirrorAttackFromPlayerToOpponent(blow.reflex);
                          this->blow(next + 1);
                      }});
}

void OpponentStepController::heal()
{
    auto& opponent = battle().opponent();
    const bool isFull = opponent.buffs().slots.hasHealFullHP();
    if (!isFull && _turn.hpAfterPassiveHeal <= 0) return loseLife();
    if (!isFull) {
        opponent.fall(PassiveTypeEnum::HEAL);
        opponent.fall(PassiveTypeEnum::RECOVER);
    }
    opponent.hp(isFull ? opponent.maxHP() : _turn.hpAfterPassiveHeal);
    battle().gameAnimateViewController->showHealEffect(opponent.getPositionForParticleToAttack());
    opponent.updateHPStatus({"the opponent's heal", this, [this] { loseLife(); }});
}

void OpponentStepController::loseLife()
{
    auto& player = *battle().playerHeroViewController.get();
    const int left = _turn.hpAfterPassiveLostLife;
    if (left < 0 || left >= player.hp()) return _shown(); // none, or a skill's, which has been shown
    battle().opponent().fall(PassiveTypeEnum::LOSTLIFE);
    battle().opponent().fall(PassiveTypeEnum::LOSTLIFEPERCENT);
    battle().gameAnimateViewController->showLostLifeEffect(player.getPositionForParticleToAttack());
    player.hp(left);
    player.updateHPStatus({"the opponent's poison", this, [this] { _shown(); }});
}

void OpponentStepController::finish()
{
    auto& opponent = battle().opponent();
    auto& player = *battle().playerHeroViewController.get();
    opponent.addTurn();
    opponent.checkSkillAlive();
    opponent.updateActiveTurnStatusAllCard(_turn.updatePlayerData.counters);
    player.hp(_turn.updateOpponentData.hp);
    opponent.hp(_turn.updatePlayerData.hp);
    player.updateHPStatus();
    opponent.updateHPStatus();
    opponent.updateRCR();

    _isReplaying = false;
    battle().playerAttackData.reset();
    battle().duelAllPackageData.reset();
    battle().freezeCardAndPuzzle();
    battle().unfreeze();
    std::exchange(_done, {})();
}
