#include "battle/MainGameViewController.h"

#include "base/Random.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/GameBattleViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/duel/DuelGameAnimateViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/presentation/BattleAnimationViewControll.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/presentation/SkillScreenEffectManager.h"
#include "battle/screen/SettingBarViewController.h"
#include "battle/screen/SettingPopupViewController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "display/TextField.h"
#include "kit/UICalloutViewController.h"
#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/GameAssetManager.h"
#include "presentation/GameSoundManager.h"
#include "presentation/StyledLabel.h"
#include "presentation/TutorialManager.h"
#include "rules/PassiveSkillArchiveController.h"
#include "shell/GoogleAnalyticsManager.h"

bool BattleAssets::enqueue(const std::string& address)
{
    const bool isNew = _known.insert(address).second;
    if (isNew) queue->enqueue(address);
    return isNew;
}

MainGameViewController::MainGameViewController(int gameMode)
{
    auto& battle = GameModel::getInstance();
    battle.reset();
    battle.gameMode = gameMode;
    battle.mainGameViewController = this;
}

// Loading.

void MainGameViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Battle");
    ArdentideUtil::CreateBattleFont();
    const auto screen = make<UIView>();
    _loading = make<UIView>();
    _loading->addChild(make<Quad>(640, 960, 0));
    const auto panel =
        _loading->addChild(make<BG9Slide>(200, make<Image>(Bigasset::icon_guidance), BG9Slide::WITH_JEWEL_DOWN));
    panel->initWithQuad(190, 5);
    panel->moveTo(40, 378);
    const auto waiting = _loading->addChild(make<TextField>(0, 0, "Loading...", "Futura", 24, 0xFFFFFF));
    waiting->autoSize(AutoSize::both);
    waiting->moveTo(492, 910);
    screen->addChild(_loading->initWithFrame({640, 960}));
    view(screen->initWithFrame({640, 960}));
    showHint();
}

void MainGameViewController::showHint()
{
    WordDataManager::core().loadHint(this, [this](const std::vector<std::string>& hints) {
        if (hints.empty() || !_loading) return;
        const auto text =
            _loading->addChild(make<TextField>(520, 150, hints[chance::below(static_cast<int>(hints.size()))],
                                               WordDataManager::CorrectFont("Kozuka"), 22, 0x6F582B));
        text->autoScale(true);
        text->moveTo(60, 400);
    });
}

void MainGameViewController::viewDidAppear(bool animated)
{
    MainModuleViewController::viewDidAppear(animated);
    // A finger that was down when the menu faded may still have opened a popup.
    if (auto* const popups = calloutViewController()) popups->slideOffAll();
    GameAssetManager::getInstance().startLoadAsset(this, [this] {
        ResumeManager::core().Start(GameModel::getInstance().gameMode);
        _isUnderWay = ResumeManager::core().IsResume && GameInitialData::play_turn > 0;
        if (!GameModel::getInstance().isDuel()) {
            _scene = GameInitialData::levelData->backgroundID;
            _climate = make<BattleEffectManager>(_assets, GameInitialData::levelData->climate);
        }
        _assets.enqueue(str(ArdentideSetting::cmsURL, "scene/scene_", _scene, ".jpg"));
        _assets.queue->load(this, [this](double progress) {
            if (progress == 1) build();
        });
    });
}

Ref<Texture> MainGameViewController::sceneTexture() const
{
    return _assets.queue->texture("scene_" + std::to_string(_scene));
}

void MainGameViewController::build()
{
    auto& battle = GameModel::getInstance();
    if (_climate) {
        _climate->BuildEffect();
        battle.battleEffectManager = _climate.get();
        view()->eachFrame().add(this, [this](double seconds) { _climate->advanceTime(std::max(0.033, seconds)); });
        battle.battleConditionManager = (_condition = make<BattleConditionManager>(_assets)).get();
    }

    battle.playerAttackStepController = (_turn = make<PlayerAttackStepController>()).get();
    battle.puzzleViewController = (_board = make<PuzzleViewController>()).get();
    addChildViewController(_board);
    _board->view()->y(GameTimePossitionEnum::INITAL_PUZZLE_Y);
    battle.gameBattleViewController = (_area = make<GameBattleViewController>()).get();
    addChildViewController(_area);
    battle.playerHeroViewController = _area->playerHeroViewController.get();
    battle.enemyGroupViewController = _area->enemyGroupViewController.get();

    battle.gameAnimateViewController = (_animate = make<GameAnimateViewController>()).get();
    battle.settingBarViewController = (_bar = make<SettingBarViewController>()).get();
    battle.battleAnimationViewController = (_overlay = make<BattleAnimationViewControll>()).get();
    for (const auto& layer : {_animate->view, _bar->view, _overlay->view}) view()->addChild(layer);
    const auto shield = view()->addChild(make<Quad>(640, 960, 0)); // below all popups: they go on in a frozen battle
    shield->alpha(0);
    shield->touchable(false);
    battle.signalFreeze.add(shield, [shield = shield.get()](bool frozen) { shield->touchable(frozen); });

    if (battle.isDuel()) return startDuel();
    _area->playerHeroViewController->initialize();
    _board->initialize();
    view()->addChild(_loading);
    GameSoundManager::getInstance().playBattleBGM();
    _area->enemyGroupViewController->installize();
}

void MainGameViewController::startDuel()
{
    auto& battle = GameModel::getInstance();
    battle.battleCondition = GameValue::CONDITION_NONE;
    battle.duelGameAnimateViewController = (_duelAnimate = make<DuelGameAnimateViewController>()).get();
    view()->addChild(_duelAnimate->view);
    _area->enemyGroupViewController->installize();
    _area->playerHeroViewController->initialize();
    _board->initialize();
    view()->addChild(_loading);
    GameSoundManager::getInstance().playBattleBGM();
    battle.duelGameViewController = (_duel = make<DuelGameViewController>()).get();
    _duel->initialize();
    monstersReady();
}

void MainGameViewController::monstersReady()
{
    if (std::exchange(_monstersReady, true)) return;
    const auto& skills = _area->playerHeroViewController->skillScreenList;
    if (skills.empty()) return fadeLoadingScreen();
    _splash = make<SkillScreenEffectManager>(_assets, *_animate->view, skills);
    GameModel::getInstance().skillScreenEffectManager = _splash.get();
    if (_splash->havePassive()) GameModel::getInstance().freezeCardAndPuzzle();
    _assets.queue->load(this, [this](double progress) {
        if (progress == 1)
            _splash->CreateElementEffect({"the elements' blazes", this, [this] { fadeLoadingScreen(); }});
    });
}

// The way into the battle.

void MainGameViewController::showField()
{
    if (_loading) tween(_loading, 0.5s).to(prop::alpha, 0);
}

void MainGameViewController::fadeLoadingScreen()
{
    tween(_loading, Seconds(_loading->alpha())).to(prop::alpha, 0).ease(ease::quadInOut).then(this, [this] {
        std::exchange(_loading, nullptr)->destroy();
        playIntro();
    });
}

void MainGameViewController::playIntro()
{
    if (_isUnderWay || _duel) return showPassives();
    for (const Lesson lesson : {Lesson::intro1, Lesson::statusbar, Lesson::skill, Lesson::outro}) {
        if (TutorialProgressStore::seen(lesson)) continue;
        auto* const guide = TutorialManager::getInstance();
        view()->addChild(guide);
        return guide->play(lesson, {this, [this] { showPassives(); }});
    }
    showPassives();
}

void MainGameViewController::showPassives()
{
    if (!_splash || !_splash->havePassive() || ResumeManager::core().IsResume) return endBuffEffect();
    _splash->ShowSkillEffect({"the splashes of passive skills", this,
                              [this] {
                                  _animate->showPassiveEffect(
                                      _area->playerHeroViewController->passiveSkillController().passiveCard,
                                      {"the signs of passive skills", this, [this] { endBuffEffect(); }});
                              }},
                             -1, true);
}

void MainGameViewController::endBuffEffect()
{
    auto& battle = GameModel::getInstance();
    if (_duel) return _duel->begin();
    battle.unfreezeCardAndPuzzle();
    battle.monsters()->monsterStageController().CheckDeadAfterResume();
    if (_isUnderWay || !TutorialProgressStore::seen(Lesson::intro1) ||
        !TutorialProgressStore::seen(Lesson::statusbar) || TutorialProgressStore::seen(Lesson::skill_now))
        return;
    auto* const guide = TutorialManager::getInstance();
    view()->addChild(guide);
    guide->part13_SkillReady({this, [this] {
                                  auto& troop = *_area->playerHeroViewController;
                                  for (const auto& skill : troop.activeSkillBuffs)
                                      if (skill && !skill->isReadyToUse()) skill->instantTurn();
                                  troop.updateTurn();
                                  GameModel::getInstance().saveState();
                              }});
}

// During the battle.

void MainGameViewController::startModeFixTimeTurn(Seconds time, Done onComplete)
{
    _freeMoveEnds = std::move(onComplete);
    _timeBar = view()->addChild(make<Container>());
    _timeBar->touchable(false);
    const auto add = [this](const Ref<Texture>& picture, double x, double y) {
        const auto part = _timeBar->addChild(make<Image>(picture));
        part->moveTo(x, y);
        return part;
    };
    const double width = Bigasset::battle_bigtimebar->width() - 12;
    add(Bigasset::battle_bigtimebar, 0, 404);
    add(Bigasset::battle_bigtimebar_bg, 10, 416)->width(width);
    const auto fill = add(Bigasset::battle_bigtimebar_hilight, 10, 416);
    fill->width(width);
    add(Bigasset::time_left, 0, 390);
    add(Bigasset::time_right, width - 7, 412);
    tween(fill, time).to(prop::width, 0).ease(ease::linear).then(this, [this] { forceStopFreeMoveSkill(); });
}

void MainGameViewController::forceStopFreeMoveSkill()
{
    if (const auto bar = std::exchange(_timeBar, nullptr)) bar->destroy();
    std::exchange(_freeMoveEnds, {})();
}

void MainGameViewController::showMenu()
{
    const auto menu = make<SettingPopupViewController>();
    addChildViewController(menu);
}

// The end. A battle may be left while it still loads.

void MainGameViewController::destroy()
{
    for (const Ref<Object>& part : std::initializer_list<Ref<Object>>{_duel, _duelAnimate, _turn, _animate, _overlay,
                                                                      _bar, _splash, _climate, _condition})
        if (part) part->destroy();
    MainModuleViewController::destroy();
    if (GameModel::getInstance().mainGameViewController) return; // the next battle has begun
    GameModel::getInstance().reset();
    GameAssetManager::getInstance().reset();
    ArdentideUtil::ClearBattleFont();
    _assets.queue->destroy();
}
