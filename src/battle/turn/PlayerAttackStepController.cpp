#include "battle/turn/PlayerAttackStepController.h"

#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "battle/turn/Step2_CardCombo.h"
#include "battle/turn/Step3_CardToEnemy.h"
#include "model/GameInitialData.h"

void PlayerAttackStepController::startTurn()
{
    _gameModel.freeze();
    if (_gameModel.isDuel()) _gameModel.duelGameViewController->stopTime();
    _gameModel.playerAttackData.isMoreOrEqual5 = false;
    _cascade = make<Step1_PuzzleToCard>(Done("the cascade", this, [this] { completePuzzleToCard(); }));
}

void PlayerAttackStepController::combo(const BoomDiamonds& cells, const std::string& element, Point point)
{
    _cascade->combo(cells, element, point);
}

void PlayerAttackStepController::endCombo()
{
    _cascade->endCombo();
}

void PlayerAttackStepController::completePuzzleToCard()
{
    _gameModel.freezeCardAndPuzzle();
    const auto step = make<Step2_CardCombo>(Done("the count of combos", this, [this] { completeCountCombo(); }));
    _step = step;
    step->start();
}

void PlayerAttackStepController::completeCountCombo()
{
    const auto step = make<Step3_CardToEnemy>(Done("the cards' blows", this, [this] { endTurn(); }));
    _step = step;
    step->start();
}

void PlayerAttackStepController::endTurn()
{
    auto& troop = *_gameModel.playerHeroViewController.get();
    // Skills charge only with a match; buffs age with every move.
    if (!_gameModel.playerAttackData.puzzleToCardAttackDatas.empty())
        troop.addTurn();
    else
        troop.buffs().decreaseTurnAliveToBuffs();
    troop.checkSkillAlive();
    troop.updateRCR();
    _gameModel.unfreeze();
    if (_gameModel.isDuel()) {
        _gameModel.duelAllPackageData.puzzleDiamondList = _gameModel.puzzleViewController->getPuzzle();
        return _gameModel.playerEndDuelTurn();
    }

    ++GameInitialData::play_turn;
    _gameModel.playerAttackData.reset();
    auto& monsters = *_gameModel.monsters();
    if (monsters.checkMonsterAlive())
        monsters.clearMonster({"beaten monsters that leave", this, [this] { checkKO(); }});
    else
        checkKO();
}

void PlayerAttackStepController::checkKO()
{
    if (_gameModel.battleConditionManager) _gameModel.battleConditionManager->signalDeactive();
    if (_gameModel.checkPlayerAndMonsterHPKO()) return _gameModel.KO();
    _enemyStepController->startTurn({"the monsters' turn", this, [this] { completeAllTurn(); }});
}

void PlayerAttackStepController::completeAllTurn()
{
    _skipsTurn = _gameModel.playerHeroViewController->buffs().slots.hasCurseStopRound();
    _gameModel.saveState();
    if (_skipsTurn) skipTurn();
}

void PlayerAttackStepController::skipTurn()
{
    const auto screen = _gameModel.mainGameViewController->view();
    screen->alpha(0.5);
    _gameModel.freeze();
    after(500ms, this, [this, screen] {
        _skipsTurn = false;
        screen->alpha(1);
        startTurn();
        _gameModel.playerHeroViewController->addTurn();
        endCombo();
    });
}

// The steps have timers of their own.
void PlayerAttackStepController::destroy()
{
    for (const Ref<Object>& step : std::initializer_list<Ref<Object>>{_cascade, _step, _enemyStepController})
        if (step) step->destroy();
    Object::destroy();
}
