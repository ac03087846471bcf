#include "battle/GameModel.h"

#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/screen/SettingBarViewController.h"
#include "model/GameModeEnum.h"
#include "model/GameValue.h"

GameModel& GameModel::getInstance()
{
    static auto* model = new GameModel; // its links outlive every static object
    return *model;
}

bool GameModel::isDuel() const
{
    return gameMode == GameModeEnum::GAME_MODE_DUEL;
}

MonstersGroupViewController* GameModel::monsters() const
{
    return isDuel() ? nullptr : static_cast<MonstersGroupViewController*>(enemyGroupViewController.get());
}

void GameModel::freeze()
{
    signalFreeze.dispatch(true);
}

void GameModel::unfreeze()
{
    signalFreeze.dispatch(false);
}

void GameModel::freezeCardAndPuzzle()
{
    if (!playerHeroViewController || !puzzleViewController) return;
    playerHeroViewController->CanClickActive(false);
    puzzleViewController->freezePuzzle(true);
}

void GameModel::unfreezeCardAndPuzzle()
{
    if (!playerHeroViewController || !puzzleViewController) return;
    playerHeroViewController->CanClickActive(true);
    puzzleViewController->freezePuzzle(false);
}

void GameModel::freezeCardAndSettingMenu() {}
void GameModel::unfreezeCardAndSettingMenu() {}

bool GameModel::checkPlayerAndMonsterHPKO() const
{
    return playerHeroViewController->hp() <= 0 || enemyGroupViewController->isDeath();
}

void GameModel::KO()
{
    if (enemyGroupViewController->isDeath()) monsters()->changeStageOrEndBattleIfNeed();
}

bool GameModel::BattleConditionHaveRevival() const
{
    return battleCondition == GameValue::CONDITION_REVIVE_MINION ||
           battleCondition == GameValue::CONDITION_REVIVE_MINION_SHIELD;
}

bool GameModel::BattleConditionHaveShield() const
{
    return battleCondition == GameValue::CONDITION_MINION_SHIELD ||
           battleCondition == GameValue::CONDITION_REVIVE_MINION_SHIELD;
}

void GameModel::addCoin(int value)
{
    settingBarViewController->addCoin(value);
}

void GameModel::addCard(int value)
{
    settingBarViewController->addCard(value);
}

void GameModel::showMenu()
{
    mainGameViewController->showMenu();
}

void GameModel::saveState() {}

void GameModel::reset()
{
    signalFreeze.removeAll();
    playerAttackData.reset();
}
