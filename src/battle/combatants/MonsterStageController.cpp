#include "battle/combatants/MonsterStageController.h"

#include "base/Number.h"
#include "base/Timeline.h"
#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/MonsterHero.h"
#include "battle/combatants/MonstersGroup.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "kit/TouchComposer.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/GameValue.h"
#include "model/Module.h"
#include "model/QuestBitFlag.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/TutorialManager.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
constexpr double DEFAULT_MONSTER_IMAGE_HEIGHT = 350; ///< the height in a picture that the level's measures refer to
constexpr double MAX_VIEW_HEIGHT = 280;
constexpr double MAX_HEIGHT = 4; ///< of a monster, in the level's measures
constexpr double MAX_OFFSET_SCENE_Y = 80;
constexpr double CLOSE_UP_SCALE = 0.3;
constexpr double SCALE_ENCHANGE_HEIGHT = 1.5;

GameModel& battle()
{
    return GameModel::getInstance();
}

double reach(const MonsterData& monster)
{
    return monster.height + monster.shadow_pitch;
}
}

MonsterStageController::MonsterStageController(MonstersGroup& monsterGroup) :
    _group(monsterGroup), _seletor(make<Image>(Bigasset::battle_aim))
{
    _seletor->pivot(_seletor->width() / 2, _seletor->height() / 2);
}

void MonsterStageController::initialize()
{
    changeBattle(ResumeManager::core().IsResume ? ResumeManager::core().state().currentbattleindex : 0);
}

void MonsterStageController::changeStageOrEndBattleIfNeed()
{
    if (!_monsters.empty()) return;
    battle().freeze();
    battle().freezeCardAndPuzzle();
    const int next = _currentBattleIndex + 1;
    if (next < std::ssize(GameInitialData::levelData->battleStage))
        changeBattle(next);
    else
        after(500ms, this, [this] {
            battle().gameAnimateViewController->levelClear({"the victory", this, [this] { levelClear(); }});
        });
}

// A stage begins.

void MonsterStageController::changeBattle(int index)
{
    _currentBattleIndex = index;
    battle().gameStage = index;
    _aimMonster = {};
    _seletor->removeFromParent();
    _group.removeAllMonsters();
    for (const auto& monster : std::exchange(_transforms, {})) monster->destroy();
    _monsters.clear();
    _corpses.clear();
    initNewStage();
}

void MonsterStageController::initNewStage()
{
    const auto& level = *GameInitialData::levelData;
    battle().freeze();
    battle().battleCondition = level.battleCondition.at(_currentBattleIndex);
    if (battle().battleConditionManager) battle().battleConditionManager->loadBattleCondition(battle().battleCondition);

    if (isBossStage()) GameSoundManager::getInstance().playBossBGM();

    _monsterDatas = level.battleStage.at(_currentBattleIndex);
    for (auto& data : _monsterDatas) {
        if (data.height <= 0) data.height = 1;
        if (data.display != DISPLAY_ENCHANGE_HEIGHT) continue;
        data.height = roundHalfUp(data.height * SCALE_ENCHANGE_HEIGHT);
        data.shadow_pitch = roundHalfUp(data.shadow_pitch * SCALE_ENCHANGE_HEIGHT);
    }

    const bool transforms = battle().battleCondition == GameValue::CONDITION_TRANSFORM;
    const auto tallest = std::ranges::max_element(_monsterDatas, {}, reach);
    AllDone loaded({"the monsters' pictures", this, [this] { show(); }});
    for (int index = 0; index < std::ssize(_monsterDatas); ++index) {
        const auto& data = _monsterDatas[index];
        const auto& saved = ResumeManager::core().state().monsters;
        // Forms that were beaten before the player left don't come back, but for the last.
        if (transforms && ResumeManager::core().IsResume && index + 1 < std::ssize(_monsterDatas) &&
            saved.contains(index) && saved.at(index).hp <= 0)
            continue;

        const auto monster = make<MonsterHeroViewController>(data, index);
        (transforms && !_monsters.empty() ? _transforms : _monsters).push_back(monster);
        const double fit =
            MAX_VIEW_HEIGHT / ((tallest->shadow_pitch / tallest->height + 1) * DEFAULT_MONSTER_IMAGE_HEIGHT);
        const double scale = transforms                        ? fit
                             : data.display == DISPLAY_CLOSEUP ? fit + CLOSE_UP_SCALE
                                                               : fit * data.height / tallest->height;
        monster->initiWithURL("monster/" + data.id + ".png", scale,
                              roundHalfUp(data.shadow_pitch / data.height * DEFAULT_MONSTER_IMAGE_HEIGHT),
                              loaded.one("a monster's picture"));
        if (!ResumeManager::core().IsResume) {
            monster->activeSkillBuff()->delayFirst(
                toInt(battle().playerHeroViewController->passiveSkillController().getInCreaseActiveRound()));
            monster->updateTurn();
        }
        monster->signalDeath.add(this, [this](IHeroViewController* dead) {
            monsterWillRemoved(static_cast<MonsterHeroViewController&>(*dead));
        });
        monster->signalRemoveAim.add(this, [this](MonsterHeroViewController* dying) { removeAim(*dying); });
        monster->signalHPReduce.add(this, [this](MonsterHeroViewController* struck, double amount) {
            for (const auto& other : Monsters(_monsters))
                if (other != struck) other->TakeDamageFromShareLife(amount);
        });
        make<TouchComposer>(monster->view())->click(this, [this, monster = monster.get()] {
            if (!monster->isDeath()) aimToMonster(*monster);
        });
        monster->view()->name("monster" + std::to_string(index));
    }
}

// The last of several, unless it is taken up again.
bool MonsterStageController::isBossStage() const
{
    const auto stages = std::ssize(GameInitialData::levelData->battleStage);
    return stages > 1 && _currentBattleIndex + 1 == stages && !ResumeManager::core().IsResume;
}

// The lower the tallest monster, the higher the scene.
double MonsterStageController::sceneOffset(const MonsterData& tallest) const
{
    return roundHalfUp(std::clamp((reach(tallest) - MAX_HEIGHT) * MAX_OFFSET_SCENE_Y / 3, -MAX_OFFSET_SCENE_Y, 0.0));
}

void MonsterStageController::show()
{
    const auto& resume = ResumeManager::core();
    const bool transforms = battle().battleCondition == GameValue::CONDITION_TRANSFORM;
    if (!_monsters.empty())
        _group.addMonsterList(_monsters, sceneOffset(transforms ? _monsters.front()->monsterData()
                                                                : *std::ranges::max_element(_monsterDatas, {}, reach)));
    if (resume.IsResume) restoreMonsters();

    if (isBossStage()) {
        battle().freezeCardAndPuzzle();
        battle().gameAnimateViewController->bossBattle({"the boss's entrance", this, [this] { begin(); }});
    }
    else
        begin();
    if (!resume.IsResume) battle().saveBattleStage();
}

void MonsterStageController::begin()
{
    battle().unfreeze();
    checkMonsterCondition({"the explanation of a stage's rule", this, [this] {
                               battle().unfreezeCardAndPuzzle();
                               battle().mainGameViewController->monstersReady();
                               if (_monsters.empty()) changeStageOrEndBattleIfNeed();
                           }});
}

void MonsterStageController::checkMonsterCondition(Done onComplete)
{
    const auto lesson = []() -> std::optional<Lesson> {
        switch (battle().battleCondition) {
        case GameValue::CONDITION_BREAK_5_GEM: return Lesson::boss_condition_over5gem;
        case GameValue::CONDITION_COMBO_6: return Lesson::boss_condition_over6combo;
        case GameValue::CONDITION_2_COMBO_PER_ELEMENT: return Lesson::boss_condition_over2gemset;
        case GameValue::CONDITION_MINION_SHIELD:
        case GameValue::CONDITION_REVIVE_MINION_SHIELD: return Lesson::boss_condition_respawn_to_defence;
        case GameValue::CONDITION_SHARE_LIFE: return Lesson::boss_condition_sharelife;
        default: return {};
        }
    }();
    if (!lesson) return onComplete();
    battle().mainGameViewController->showField(); // the fairy tells of what is there
    auto* const guide = TutorialManager::getInstance();
    battle().mainGameViewController->view()->addChild(guide);
    guide->play(*lesson, {this, onComplete});
}

// On the field.

void MonsterStageController::aimToMonster(MonsterHeroViewController& monster)
{
    stopTweens(_seletor);
    if (_aimMonster.get() == &monster) {
        _aimMonster = {};
        return _seletor->removeFromParent();
    }
    _aimMonster = &monster;
    const Point aim = monster.monster_Hero().aim();
    _seletor->moveTo(aim.x, aim.y);
    _group.RootHUD->addChild(_seletor);
    _seletor->scale(1);
    const auto pulse = timeline(_seletor);
    pulse->append(_seletor, 0.1s).to(prop::scale, 1.3);
    pulse->append(_seletor, 0.08s).to(prop::scale, 1);
}

void MonsterStageController::removeAim(const MonsterHeroViewController& monster)
{
    if (_aimMonster.get() == &monster) _seletor->removeFromParent();
}

void MonsterStageController::monsterWillRemoved(MonsterHeroViewController& monster)
{
    removeAim(monster);
    if (_aimMonster.get() == &monster) _aimMonster = {};
    const auto found = std::ranges::find(_monsters, &monster, [](const auto& other) { return other.get(); });
    if (found == _monsters.end()) return;
    const Ref<MonsterHeroViewController> fallen = *found;
    _monsters.erase(found);
    if (!battle().BattleConditionHaveRevival()) return;
    _corpses.push_back({fallen, _group.getIndexMonster(monster)});
    std::ranges::sort(_corpses, {}, &Corpse::place);
}

void MonsterStageController::ReviveDeadMonster(Done onComplete)
{
    AllDone all(std::move(onComplete));
    for (const auto& [monster, place] : std::exchange(_corpses, {})) {
        _monsters.insert(_monsters.begin() + std::min(place, _monsters.size()), monster);
        monster->ReviveMonster(all.one("a monster that rises"));
    }
}

void MonsterStageController::ChangeToNextForm(Done onComplete)
{
    if (!_transforms.empty()) {
        _group.removeAllMonsters();
        _monsters = {_transforms.front()};
        _transforms.erase(_transforms.begin());
        _group.addMonsterList(_monsters, sceneOffset(_monsters.front()->monsterData()));
    }
    onComplete();
}

bool MonsterStageController::HaveMinionShield() const
{
    return battle().BattleConditionHaveShield() && std::ranges::any_of(_monsters, [](const auto& monster) {
               return !(monster->monsterData().specialcondition & TYPE_GUARD_ME);
           });
}

// A battle that is taken up again.

void MonsterStageController::restoreMonsters()
{
    const auto& saved = ResumeManager::core().state().monsters;
    for (const auto* list : {&_monsters, &_transforms})
        for (const auto& monster : *list)
            if (const auto state = saved.find(monster->IndexMonData()); state != saved.end())
                monster->restore(state->second);
}

void MonsterStageController::SetResumeBuff()
{
    auto& player = *battle().playerHeroViewController.get();
    // Everybody who is cursed gets a skill of their own, which ages by itself.
    const auto restore = [&](const BuffState& buff, ActiveSkillMonsterArchiveController& on,
                             IHeroViewController* monster) {
        Ref<ActiveSkillMonsterBuff> running;
        if (const auto& card = buff.isplayer ? player.activeSkillBuffs.at(buff.index) : Ref<ActiveSkillPlayerBuff>())
            running = card->cloneMeUserData();
        else if (buff.isplayer)
            return;
        else
            running = make<ActiveSkillMonsterBuff>(monster, &on);
        running->restore(buff);
        on.addBuffActive(running);
    };
    const auto& state = ResumeManager::core().state();
    for (const auto& buff : state.playerBuffLists) restore(buff, player.buffs(), nullptr);
    for (const auto& monster : _monsters) {
        const auto saved = state.monsters.find(monster->IndexMonData());
        if (monster->isDeath() || saved == state.monsters.end()) continue;
        for (const auto& buff : saved->second.monbufflists) restore(buff, *monster->activeSkillController(), monster);
    }
    player.updateRCR();
}

void MonsterStageController::CheckDeadAfterResume()
{
    auto& resume = ResumeManager::core();
    if (!resume.IsResume) return;
    SetResumeBuff();
    AllDone all({"monsters that had fallen", this, [this, &resume] {
                     const bool empty = _monsters.empty();
                     if (empty && !_transforms.empty()) ChangeToNextForm({});
                     const bool skipsTurn = resume.state().skipsturn;
                     resume.IsResume = false;
                     if (_monsters.empty()) return void(after(1s, this, [this] { changeStageOrEndBattleIfNeed(); }));
                     battle().unfreeze();
                     if (skipsTurn) battle().playerAttackStepController->skipTurn();
                 }});
    for (const auto& monster : Monsters(_monsters)) {
        if (monster->isDeath()) {
            battle().freeze();
            monster->clearMonster(all.one("a monster that had fallen"));
        }
        else
            monster->updateTurn();
    }
}

// The end of the level.

void MonsterStageController::levelClear()
{
    if (battle().isLeft()) return; // in the last moment
    QuestBitFlag::SetBit(GameInitialData::levelData->levelID, true);
    TutorialProgressStore::levelCleared(GameInitialData::levelData->serial);
    GameInitialData::summarycard_list = GameInitialData::battleDeck.summary();
    battle().leave(Module::PAGE_END_BATTLE);
}
