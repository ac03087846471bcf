#pragma once

#include "battle/turn/PlayerAttackData.h"
#include "model/BattleState.h"
#include "rules/AllDuelPackageData.h"

class ActiveSkillPlayerBuff;
class BattleAnimationViewControll;
class BattleConditionManager;
class BattleEffectManager;
class DuelGameAnimateViewController;
class DuelGameViewController;
class GameAnimateViewController;
class GameBattleViewController;
class IEnemyGroupViewController;
class MainGameViewController;
class MonsterHeroViewController;
class MonstersGroupViewController;
class OpponentHeroViewController;
class PlayerAttackStepController;
class PlayerHeroViewController;
class PuzzleViewController;
class SettingBarViewController;
class SkillScreenEffectManager;

/// Ties the parts of the running battle together: each finds the others here, and nobody holds them here. The links are
/// there from the battle's build to its end.
class GameModel {
public:
    static GameModel& getInstance();

    int gameMode = 0;        ///< of GameModeEnum
    int gameStage = -1;      ///< counts from 0
    int battleCondition = 0; ///< of GameValue, the present stage's
    bool isFreeMoveActive = false;
    PlayerAttackData playerAttackData;     ///< the move under way
    AllDuelPackageData duelAllPackageData; ///< of a duel: what the other player's game will show

    Weak<MainGameViewController> mainGameViewController;
    Weak<GameBattleViewController> gameBattleViewController;
    Weak<PuzzleViewController> puzzleViewController;
    Weak<PlayerHeroViewController> playerHeroViewController;
    Weak<IEnemyGroupViewController> enemyGroupViewController;
    Weak<PlayerAttackStepController> playerAttackStepController;
    Weak<GameAnimateViewController> gameAnimateViewController;
    Weak<BattleAnimationViewControll> battleAnimationViewController;
    Weak<SettingBarViewController> settingBarViewController;
    Weak<BattleConditionManager> battleConditionManager;
    Weak<BattleEffectManager> battleEffectManager;
    Weak<SkillScreenEffectManager> skillScreenEffectManager; ///< none when no card has a skill

    Weak<DuelGameViewController> duelGameViewController; ///< these two only in a duel
    Weak<DuelGameAnimateViewController> duelGameAnimateViewController;

    bool isDuel() const;
    OpponentHeroViewController& opponent() const;  ///< the enemy of a duel
    MonstersGroupViewController* monsters() const; ///< the enemy side of a quest; null in a duel

    /// Takes touches from the whole battle but its popups, and gives them back. One unfreeze() lifts any number of
    /// freezes.
    Signal<bool> signalFreeze;
    void freeze() { signalFreeze.dispatch(true); }
    void unfreeze() { signalFreeze.dispatch(false); }

    Signal<> signalEnd; ///< the battle shows next how it has ended: popups make way

    /// Darkens the board and makes the cards' skills deaf.
    void freezeCardAndPuzzle() { lockCardAndPuzzle(true); }
    void unfreezeCardAndPuzzle() { lockCardAndPuzzle(false); }

    /// Leaves the board alone: for a free move.
    void freezeCardAndSettingMenu() { lockCardAndSettingMenu(true); }
    void unfreezeCardAndSettingMenu() { lockCardAndSettingMenu(false); }

    bool checkPlayerAndMonsterHPKO() const;

    /// Goes on after a knock-out: the player's defeat, or the next stage. A second call while the defeat shows does
    /// nothing.
    void KO();

    /// Leaves the battle for a page of the menu. What still goes on in it while it fades counts no more.
    void leave(std::string_view page);
    bool isLeft() const { return _isLeft; }

    /// Ends a duel with its last scene.
    void duelEnd(bool isPlayerWin);

    /// Writes both sides into the duel's turn and sends it.
    void playerEndDuelTurn();

    /// Notes the use of a skill for the other player's game, with what it did. When it has beaten somebody, the turn
    /// ends.
    void stampUsingActiveSkillData(const ActiveSkillPlayerBuff& skill, int power);

    bool BattleConditionHaveRevival() const;
    bool BattleConditionHaveShield() const;

    /// What monsters leave behind.
    void addCoin(int value);
    void addCard(int value);

    /// The battle as it stands, with the monsters on the field and the forms that they still take.
    BattleState state() const;

    /// For a player who comes back to the battle. Nothing is saved before it has begun.
    void saveState();
    void saveBattleStage(); ///< a new stage stands
    void saveDeadMonster(const MonsterHeroViewController& monster);

    /// Forgets the battle.
    void reset();

private:
    GameModel() = default;
    void lockCardAndPuzzle(bool locked);
    void lockCardAndSettingMenu(bool locked);
    void playerLose();
    void useLifeBottle();
    void revive();

    bool _isOnAnimation = false; ///< the defeat shows
    bool _isLeft = false;
};
