#include "battle/GameModel.h"

#include "api/UseLifeBottleAPI.h"
#include "base/Number.h"
#include "battle/GameAnimateTypeEnum.h"
#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/BattleAnimationViewControll.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/screen/SettingBarViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "model/ApplicationCommands.h"
#include "model/GameInitialData.h"
#include "model/GameModeEnum.h"
#include "model/GameValue.h"
#include "model/Module.h"
#include "model/ResumeManager.h"
#include "presentation/ArdentideUtil.h"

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

OpponentHeroViewController& GameModel::opponent() const
{
    return *static_cast<OpponentGroupViewController*>(enemyGroupViewController.get())->opponentHeroController;
}

void GameModel::lockCardAndPuzzle(bool locked)
{
    if (!playerHeroViewController || !puzzleViewController) return;
    playerHeroViewController->CanClickActive(!locked);
    puzzleViewController->freezePuzzle(locked);
}

void GameModel::lockCardAndSettingMenu(bool locked)
{
    playerHeroViewController->view()->touchable(!locked);
    settingBarViewController->view->touchable(!locked);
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

// Knock-outs.

bool GameModel::checkPlayerAndMonsterHPKO() const
{
    return playerHeroViewController->isDeath() || enemyGroupViewController->isDeath();
}

void GameModel::KO()
{
    if (_isLeft) return;
    if (isDuel()) return duelEnd(!playerHeroViewController->isDeath());
    if (playerHeroViewController->isDeath()) {
        if (std::exchange(_isOnAnimation, true)) return;
        freezeCardAndPuzzle();
        playerLose();
    }
    else if (enemyGroupViewController->isDeath()) {
        freezeCardAndPuzzle();
        monsters()->changeStageOrEndBattleIfNeed();
    }
}

void GameModel::playerLose()
{
    unfreeze();
    ResumeManager::core().Stop();
    const bool hasBottle = UserData::getInstance() && UserData::getInstance()->lifeBottle() > 0;
    const auto type = GameInitialData::levelData->survival ? GameAnimateTypeEnum::SURVIVAL
                      : hasBottle                          ? GameAnimateTypeEnum::HAVE_LIFE
                                                           : GameAnimateTypeEnum::NO_LIFE;
    gameAnimateViewController->gameOver(type, {mainGameViewController.get(), [this](bool useBottle) {
                                                   if (useBottle) return useLifeBottle();
                                                   GameInitialData::wasLost = true;
                                                   leave(Module::PAGE_WORLD);
                                               }});
}

void GameModel::useLifeBottle()
{
    auto* const battle = mainGameViewController.get();
    const auto request = make<UseLifeBottleAPI>();
    request->onComplete(battle, [this] { revive(); });
    request->onError(battle, [this, battle](const APIErrorEvent&) {
        ArdentideUtil::confirm("Fail to connect server.\nTry again ?", {battle, [this] { useLifeBottle(); }},
                               {battle, [this] { leave(Module::PAGE_WORLD); }});
    });
    request->load();
}

void GameModel::revive()
{
    _isOnAnimation = false;
    auto& troop = *playerHeroViewController.get();
    troop.hp(troop.maxHP());
    troop.updateHPStatus({"a new life", mainGameViewController.get(), [this] {
                              if (checkPlayerAndMonsterHPKO()) return KO(); // the last monster fell with the player
                              unfreezeCardAndPuzzle();
                          }});
    ResumeManager::core().Start(gameMode);
    saveState();
}

void GameModel::leave(std::string_view page)
{
    if (std::exchange(_isLeft, true)) return;
    freeze();
    make<ChangeModuleCommand>(Module::MODULE_SETTING, Value(std::string(page)))->exec();
}

// Duels.

void GameModel::duelEnd(bool isPlayerWin)
{
    if (std::exchange(_isOnAnimation, true)) return;
    unfreeze();
    auto* const battle = mainGameViewController.get();
    const auto leave = [this] { this->leave(Module::PAGE_WORLD); };
    auto& scenes = *battleAnimationViewController.get();
    if (isPlayerWin)
        scenes.playWinAnimation(GameAnimateTypeEnum::DUEL_WIN, {"the victory of a duel", battle, leave});
    else
        scenes.playLoseAnimation(GameAnimateTypeEnum::DUEL_LOSE, {battle, [leave](bool) { leave(); }});
}

namespace {
SkillCounters countersOf(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& skills)
{
    SkillCounters counters;
    for (const auto& skill : skills) {
        const bool hasSkill = skill && skill->activeSkill;
        counters.activeSkillRoundAllCards.push_back(hasSkill ? skill->remainTurn() : -1);
        counters.isReadyAllCards.push_back(hasSkill && skill->isReadyToUse());
    }
    return counters;
}
}

void GameModel::playerEndDuelTurn()
{
    const auto& player = *playerHeroViewController.get();
    auto& turn = duelAllPackageData;
    turn.updatePlayerData = {toInt(player.hp()), {}, countersOf(player.activeSkillBuffs)};
    for (const auto& skill : player.activeSkillBuffs)
        turn.updatePlayerData.buffTurn.push_back(skill && skill->activeSkill ? skill->aliveActiveRound : -1);
    turn.updateOpponentData = {toInt(opponent().hp()), {}, countersOf(opponent().activeSkillBuffs)};
    duelGameViewController->endPlayerTurnAPI();
}

void GameModel::stampUsingActiveSkillData(const ActiveSkillPlayerBuff& skill, int power)
{
    if (!isDuel()) return;
    auto& uses = duelAllPackageData.activeSkillDuelPackageDatas;
    uses.push_back({skill.cardIndex, skill.skillType(), skill.activeSkill->skillID(), power,
                    toInt(playerHeroViewController->hp()), toInt(opponent().hp()), skill.isCopyCard,
                    countersOf(playerHeroViewController->activeSkillBuffs)});
    if (!checkPlayerAndMonsterHPKO()) return;
    freezeCardAndPuzzle();
    playerEndDuelTurn();
}

// The snapshot of the battle.

BattleState GameModel::state() const
{
    BattleState state;
    state.puzzleLists = puzzleViewController->getPuzzle();
    state.numcoin = settingBarViewController->coin();
    state.numcard = settingBarViewController->card();
    state.playerhp = playerHeroViewController->hp();
    for (std::size_t slot = 0; slot < state.playercardturnLists.size(); ++slot)
        if (const auto& skill = playerHeroViewController->activeSkillBuffs[slot])
            state.playercardturnLists[slot] = {skill->remainTurn(), skill->isReadyToUse()};
    for (const auto& buff : playerHeroViewController->buffs().allBuffs())
        state.playerBuffLists.push_back(buff->state());
    state.currentbattleindex = monsters()->monsterStageController().currentBattleIndex();
    state.skipsturn = playerAttackStepController->skipsTurn();
    const auto& stage = monsters()->monsterStageController();
    for (const auto* list : {&stage.monsters(), &stage.transforms()})
        for (const auto& monster : *list) state.monsters[monster->IndexMonData()] = monster->state();
    return state;
}

// While a skill still works on the board, the battle stays saved as it was before.
void GameModel::saveState()
{
    if (isDuel() || ResumeManager::core().IsResume || isFreeMoveActive || puzzleViewController->isChanging()) return;
    ResumeManager::core().SaveState(state());
}

void GameModel::saveBattleStage()
{
    ResumeManager::core().SaveBattleStage(state());
}

void GameModel::saveDeadMonster(const MonsterHeroViewController& monster)
{
    ResumeManager::core().SaveDeadMonster(monster.IndexMonData(), monster.state(), settingBarViewController->coin(),
                                          settingBarViewController->card());
}

void GameModel::reset()
{
    signalFreeze.removeAll();
    playerAttackData.reset();
    duelAllPackageData.reset();
    isFreeMoveActive = false;
    _isOnAnimation = false;
    _isLeft = false;
}
