#include "battle/BattleTest.h"

#include "base/Text.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/GameModeEnum.h"
#include "model/TutorialProgressStore.h"

namespace {
constexpr int firstPlace = 391; // of the test's cards in the catalogue
constexpr int places = 6;
constexpr Point board{320, 700};

CardData& record(int slot)
{
    return *const_cast<GameMetaData::ExportCardList&>(GameMetaData::cardDataByID()).find(firstPlace + slot);
}
}

BattleTest::BattleTest()
{
    cutAtlas();
    ArdentideSetting::cmsURL.clear();
    for (int slot = 0; slot < places; ++slot) _replaced.push_back(record(slot));
    for (int part = 1; part <= 19; ++part) TutorialProgressStore::setSeen({part});
    GameInitialData::show_skill_fullscreen = false;
    GameInitialData::show_monster_skill_animation = false;
    player->element = "light"; // a tribe that adds nothing
    UserData::setUser(player);

    _root->view(make<UIView>()->initWithFrame({640, 960}));
    game->addChild(_root->view());
    bind<ChangeModuleCommand>(_root, [this](ChangeModuleCommand& command) { left = command.module; });
}

BattleTest::~BattleTest()
{
    end();
    _root->destroy();
    UserData::reset();
    GameInitialData::reset();
    GameInitialData::battleDeck = {};
    GameInitialData::levelData = nullptr;
    for (int slot = 0; slot < places; ++slot) record(slot) = _replaced[slot];
}

MonsterData BattleTest::monster(double hp)
{
    return {.id = "1", .hp = hp, .element = "light", .height = 2};
}

MonsterData BattleTest::caster(int skill, int turn)
{
    auto caster = monster(100'000);
    caster.skillID = std::to_string(skill);
    caster.skillTurn = std::to_string(turn);
    return caster;
}

Ref<UserCard> BattleTest::card(int slot, const TestCard& made)
{
    const int id = firstPlace + slot;
    record(slot) = {.name = "Card",
                    .monsterID = 1,
                    .cardDataID = id,
                    .element = made.element,
                    .activeSkill = GameMetaData::getActiveSkillByID(made.active),
                    .activeSkillRound = made.active ? made.round : 0,
                    .activeSkillExtra = made.extra,
                    .passiveSkill = GameMetaData::getPassiveSkillByID(made.passive),
                    .leaderPassiveSkill = GameMetaData::getPassiveSkillByID(made.leader),
                    .baseATK = made.attack,
                    .baseHP = made.life,
                    .baseRCR = made.recovery};
    const auto card = make<UserCard>();
    card->cardDataID(id);
    card->level = card->skillLevel = 1;
    return card;
}

void BattleTest::start(const Deck& deck, const Stages& stages, const std::vector<int>& conditions)
{
    end();
    GameInitialData::battleDeck = {};
    for (int slot = 0; slot < std::ssize(deck); ++slot)
        GameInitialData::battleDeck.cards.at(slot) = card(slot, deck[slot]);
    LevelData level{.levelID = 45,
                    .gem_fire = true,
                    .gem_water = true,
                    .gem_forest = true,
                    .gem_dark = true,
                    .gem_light = true,
                    .gem_heart = true,
                    .battleCondition = conditions,
                    .battleStage = stages};
    level.battleCondition.resize(stages.size());
    GameInitialData::levelData = std::make_shared<LevelData>(std::move(level));

    _module = make<MainGameViewController>(GameModeEnum::GAME_MODE_SINGLE);
    _root->addChildViewController(_module);
    _module->viewDidAppear(false);
    rest();
}

void BattleTest::end()
{
    left.clear();
    if (!_module) return;
    _module->removeFromParentViewController();
    std::exchange(_module, nullptr)->destroy();
    step();
}

void BattleTest::move(const std::vector<Combo>& combos)
{
    auto& turn = *battle().playerAttackStepController.get();
    turn.startTurn();
    for (const auto& [element, gems] : combos)
        turn.combo(BoomDiamonds(gems, DiamondData{0, 0, element}), element, {100, 100});
    turn.endCombo();
    rest();
}

void BattleTest::use(int slot)
{
    auto& skill = *troop().activeSkillBuffs.at(slot);
    skill.remainTurn(0);
    skill.checkActivate();
    skill.clickActiveSkill();
    rest();
}

void BattleTest::aim(int monster)
{
    const Point place = monsterAt(monster).getPositionForParticleToAttack();
    tap(place.x, place.y);
}

void BattleTest::step()
{
    constexpr Seconds frame = 0.05s;
    settleBackground(frame);
    stepFrame(frame);
    game->tick(frame.count());
}

bool BattleTest::mayMove() const
{
    if (!battle().playerHeroViewController || !game->gate().open()) return false;
    const auto* const node = game->hit(board);
    return node && node->name() == "board";
}

void BattleTest::rest()
{
    constexpr int patience = 2000; // steps
    for (int i = 0; i < patience; ++i) {
        step();
        if (!left.empty() || (mayMove() && Done::waiting().empty())) return;
    }
    FAIL() << "The battle stands still and waits for " << join(Done::waiting(), ';');
}

std::vector<double> BattleTest::lives()
{
    std::vector<double> lives;
    for (const auto& monster : stage().monsters()) lives.push_back(monster->hp());
    return lives;
}
