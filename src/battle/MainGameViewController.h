#pragma once

#include "battle/GameModel.h"
#include "display/AssetQueue.h"
#include "display/Image.h"
#include "shell/MainModuleViewController.h"

#include <set>

/// The battle's files: pictures and archives by their names. The parts of a battle queue their own; all are freed with
/// the battle.
struct BattleAssets {
    Ref<AssetQueue> queue = make<AssetQueue>();

    /// Queues a file unless somebody has done so before. Returns whether it was new.
    bool enqueue(const std::string& address);

private:
    std::set<std::string> _known;
};

/// A whole battle, from its loading screen to the end: makes its parts, ties them together and lets it begin.
class MainGameViewController : public MainModuleViewController {
public:
    explicit MainGameViewController(int gameMode);

    void viewDidAppear(bool animated) override;
    void destroy() override;

    Ref<Texture> sceneTexture() const; ///< none when its file is missing

    /// The monsters stand, and what their stage had to explain is told.
    void monstersReady();

    /// Lets the battle be seen, though it isn't ready. The loading screen stays and keeps touches off.
    void showField();

    /// Lets the player move gems freely for a time that a bar shows.
    void startModeFixTimeTurn(Seconds time, Done onComplete);
    void forceStopFreeMoveSkill();

    void showMenu();

protected:
    void loadView() override;

private:
    void showHint();
    void build();
    void startDuel();
    void fadeLoadingScreen();
    void playIntro();
    void showPassives();
    void endBuffEffect();

    BattleAssets _assets;
    int _scene = 32; ///< of a duel
    Ref<UIView> _loading;
    bool _monstersReady = false;
    bool _isUnderWay = false; ///< taken up again after its first move: its lessons are told

    // The parts.
    Ref<PlayerAttackStepController> _turn;
    Ref<PuzzleViewController> _board;
    Ref<GameBattleViewController> _area;
    Ref<GameAnimateViewController> _animate;
    Ref<BattleAnimationViewControll> _overlay;
    Ref<SettingBarViewController> _bar;
    Ref<BattleEffectManager> _climate;
    Ref<BattleConditionManager> _condition;
    Ref<SkillScreenEffectManager> _splash;
    Ref<DuelGameViewController> _duel; ///< these two only in a duel
    Ref<DuelGameAnimateViewController> _duelAnimate;

    Ref<Container> _timeBar;
    Done _freeMoveEnds;
};
