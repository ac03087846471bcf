#include "battle/BattleTest.h"

#include "api/LevelReader.h"
#include "base/Number.h"
#include "base/Text.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "model/ActiveSkillTypeList.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/GameDualData.h"
#include "model/GameModeEnum.h"
#include "model/PassiveSkillTypeList.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "presentation/Cardasset.h"

#include <deque>

namespace {
constexpr int firstPlace = 391; // of the test's cards in the catalogue
constexpr int places = 6;
constexpr Point board{320, 700};
constexpr Seconds frameTime = 0.05s;

CardData& record(int slot)
{
    return *const_cast<GameMetaData::ExportCardList&>(GameMetaData::cardDataByID()).find(firstPlace + slot);
}

/// The level as the server would send it.
std::string describe(const BattleTest::Stages& stages, const std::vector<int>& conditions, bool survival)
{
    std::string fights;
    for (std::size_t stage = 0; stage < stages.size(); ++stage) {
        fights += str("<battle condition='", stage < conditions.size() ? conditions[stage] : 0, "'>");
        for (const auto& monster : stages[stage])
            fights +=
                str("<monster id='", monster.id, "' height='", monster.height, "' shadow_pitch='", monster.shadow_pitch,
                    "'><slot>", monster.display, "</slot><hp>", toInt(monster.hp), "</hp><defense>", monster.defense,
                    "</defense><element>", monster.element, "</element><attack turn='", monster.attackTurn, "'>",
                    toInt(monster.attackValue), "</attack><skill id='", monster.skillID, "' turn='", monster.skillTurn,
                    "'/><reward_card id='", monster.rewardCardID, "'/><reward_coin value='", monster.rewardCoin,
                    "'/></monster>");
        fights += "</battle>";
    }
    return str("<playing id='1' serial='s'><level id='45' is_survival='", int(survival), "'><battle_group>", fights,
               "</battle_group></level></playing>");
}
}

const ActiveSkill& active(int type, int power)
{
    static std::deque<ActiveSkill> made;
    return made.emplace_back("made", 1, *ActiveSkillTypeList::getActiveSkillByType(type), power);
}

const PassiveSkill& passive(int type, int power)
{
    static std::deque<PassiveSkill> made;
    return made.emplace_back("made", 1, *PassiveSkillTypeList::getPassiveSkillByType(type), power);
}

BattleTest::BattleTest()
{
    cutAtlas();
    Bitmap thumbnails(8, 8);
    Cardasset::initWithBitmapData(thumbnails);
    ArdentideSetting::cmsURL.clear();
    for (int slot = 0; slot < places; ++slot) _replaced.push_back(record(slot));
    TutorialProgressStore::skipByLevel(99);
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

MonsterData BattleTest::striker(double hp, double attack)
{
    auto striker = monster(hp);
    striker.attackTurn = 1;
    striker.attackValue = attack;
    return striker;
}

MonsterData BattleTest::caster(int skill, int turn)
{
    auto caster = monster(100'000);
    caster.skillID = std::to_string(skill);
    caster.skillTurn = std::to_string(turn);
    caster.attackValue = 1000; // for skills that strike by it
    return caster;
}

Ref<UserCard> BattleTest::card(int slot, const TestCard& made)
{
    const int id = firstPlace + slot;
    record(slot) = {.name = "Card",
                    .monsterID = 1,
                    .cardDataID = id,
                    .element = made.element,
                    .activeSkill = made.madeActive ? made.madeActive : GameMetaData::getActiveSkillByID(made.active),
                    .activeSkillRound = made.active || made.madeActive ? made.round : 0,
                    .activeSkillExtra = made.extra,
                    .passiveSkill =
                        made.madePassive ? made.madePassive : GameMetaData::getPassiveSkillByID(made.passive),
                    .leaderPassiveSkill = GameMetaData::getPassiveSkillByID(made.leader),
                    .baseATK = made.attack,
                    .baseHP = made.life,
                    .baseRCR = made.recovery};
    const auto card = make<UserCard>();
    card->cardDataID(id);
    card->level = card->skillLevel = 1;
    return card;
}

void BattleTest::deal(const Deck& deck)
{
    end();
    GameInitialData::battleDeck = {};
    for (int slot = 0; slot < std::ssize(deck); ++slot)
        GameInitialData::battleDeck.cards.at(slot) = card(slot, deck[slot]);
}

void BattleTest::startDuel(const Deck& deck, bool movesFirst)
{
    deal(deck);
    GameDualData::opponentBattleDeck = GameInitialData::battleDeck;
    GameDualData::opponentElement = "light";
    GameDualData::isFirstPlay = movesFirst;
    enter(GameModeEnum::GAME_MODE_DUEL);
}

void BattleTest::start(const Deck& deck, const Stages& stages, const std::vector<int>& conditions)
{
    deal(deck);
    GameInitialData::levelData =
        std::make_shared<LevelData>(readLevel(parseXml(describe(stages, conditions, survival))));
    enter(GameModeEnum::GAME_MODE_SINGLE);
}

void BattleTest::resume()
{
    end();
    ResumeManager::destroy();
    Store::closeAll();
    GameInitialData::battleDeck = {};
    GameInitialData::levelData = nullptr;
    GameInitialData::reset();
    ASSERT_TRUE(ResumeManager::core().CheckResume());
    ResumeManager::core().IsResume = true;
    enter(GameModeEnum::GAME_MODE_SINGLE);
}

void BattleTest::enter(int mode)
{
    _module = make<MainGameViewController>(mode);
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
    beginMove(combos);
    rest();
}

void BattleTest::beginMove(const std::vector<Combo>& combos)
{
    auto& turn = *battle().playerAttackStepController.get();
    turn.startTurn();
    for (const auto& [element, gems] : combos)
        turn.combo(BoomDiamonds(gems, DiamondData{0, 0, element}), element, {100, 100});
    turn.endCombo();
}

void BattleTest::press(int slot)
{
    auto& skill = *troop().activeSkillBuffs.at(slot);
    skill.remainTurn(0);
    skill.checkActivate();
    skill.clickActiveSkill();
}

void BattleTest::use(int slot)
{
    press(slot);
    rest();
}

void BattleTest::tapCard(int slot)
{
    tap(PuzzleUtil::getCenterXCardOf(slot), 350);
}

void BattleTest::aim(int monster)
{
    const Point place = monsterAt(monster).getPositionForParticleToAttack();
    tap(place.x, place.y);
}

void BattleTest::step()
{
    settleBackground(frameTime);
    stepFrame(frameTime);
    game->tick(frameTime.count());
}

void BattleTest::pass(Seconds time)
{
    for (; time > 0s; time -= frameTime) step();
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
        const bool over = !left.empty() || (battle().playerHeroViewController && troop().isDeath());
        if ((over || mayMove()) && Done::waiting().empty()) return;
    }
    FAIL() << "The battle stands still and waits for " << join(Done::waiting(), ';');
}

std::vector<double> BattleTest::lives()
{
    std::vector<double> lives;
    for (const auto& monster : stage().monsters()) lives.push_back(monster->hp());
    return lives;
}
