#include "battle/BattleTest.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/combatants/MonsterHero.h"
#include "battle/presentation/BattleAnimationViewControll.h"
#include "battle/screen/CardStatusSprite.h"
#include "battle/screen/SettingPopupViewController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "battle/turn/AttackOpponentData.h"
#include "model/ActiveSkillType.h"
#include "model/PassiveSkillType.h"
#include "rules/PassiveSkillArchiveController.h"
#include "rules/TroopFighter.h"

using namespace ActiveSkillType;

namespace {
Ref<SkillCountdown> running(const ActiveSkill& skill)
{
    const auto buff = make<SkillCountdown>();
    buff->activeSkill = &skill;
    return buff;
}
}

// What a troop is worth and what blows do to it.

struct Troops : BattleTest {
    /// The damage of a blow of fire, and what goes back.
    static IHeroViewController::Hit strike(int power)
    {
        AttackOpponentData blow{.myElement = "fire", .attack = power};
        return troop().attack(blow);
    }
};

TEST_F(Troops, AddUpWholeCardsWithWhatTheTribeGives)
{
    player->element = "water";
    start({{.life = 105}, {.life = 210}}, {{monster(100)}});
    EXPECT_EQ(troop().maxHP(), 116 + 231);
    EXPECT_EQ(troop().getAttackByCardIndex(0), 1000);
    player->element = "fire";
    start({{.life = 1000}}, {{monster(100)}});
    EXPECT_DOUBLE_EQ(troop().getAttackByCardIndex(0), 1100);
    EXPECT_EQ(TroopFighter(GameInitialData::battleDeck, "light", {}, true).maxHP(), 6000) << "in a duel";
}

TEST_F(Troops, LoseWhatTheirSkillsLeaveOfABlow)
{
    const auto& fire20 = passive(PassiveSkillType::BUFF_DEFENSE_PERCENT_FIRE, 20);
    constexpr int protect50 = 30;
    const TestCard armoured{.active = protect50, .life = 10'000, .madePassive = &fire20};
    start({armoured}, {{monster(100)}});
    EXPECT_EQ(strike(1000).damage, 800);
    use(0);
    EXPECT_EQ(strike(1000).damage, 300);
    start({{.active = protect50, .life = 10'000}}, {{monster(100)}});
    use(0);
    EXPECT_EQ(strike(1000).damage, 500);
}

TEST_F(Troops, SurviveOneBlowTooMuchButNotTheLast)
{
    const auto& revive30 = passive(PassiveSkillType::BUFF_INSTANT_DYING_PROTECT_HP_PERCENT, 30);
    start({{.life = 10'000, .madePassive = &revive30}}, {{monster(100)}});
    for (const auto& [before, power, after] :
         {std::tuple{5000, 6000, 1}, {5000, 5000, 0}, {3000, 6000, 0}, {3001, 6000, 1}})
    {
        troop().hp(before);
        strike(power);
        EXPECT_EQ(troop().hp(), after) << power << " at " << before;
    }
}

TEST_F(Troops, SendAPartBackWhileTheyStand)
{
    const auto& mirror10 = passive(PassiveSkillType::MIRROR_DAMAGE_PERCENT, 10);
    start({{.life = 1500, .madePassive = &mirror10}}, {{monster(100)}});
    EXPECT_EQ(strike(1000).reflected, 100);
    EXPECT_EQ(strike(1000).reflected, 0);
}

TEST_F(Troops, MirrorBlowsWithEachCardThatCan)
{
    const auto& mirror10 = passive(PassiveSkillType::MIRROR_DAMAGE_PERCENT, 10);
    auto striker = monster(5000);
    striker.attackTurn = 1;
    striker.attackValue = 10'000;
    const TestCard mirror{.life = 50'000, .madePassive = &mirror10};
    start({mirror, mirror}, {{striker}, {monster(700)}});
    move();
    const double part = 10'000 * troop().passiveSkillController().getMirrorDamagePercent() / 100;
    EXPECT_THAT(lives(), testing::ElementsAre(5000 - 2 * part));
    monsterAt(0).hp(1);
    move();
    EXPECT_THAT(lives(), testing::ElementsAre(700)) << "the next stage, though nobody struck";
}

TEST_F(Troops, ReadyACardAtOnceForEnoughCombos)
{
    start({{.element = "fire", .active = 136, .extra = 3}}, {{monster(1e6)}});
    move({{"heart"}, {"heart"}});
    EXPECT_FALSE(troop().activeSkillBuffs[0]->isReadyToUse());
    move({{"heart"}, {"heart"}, {"heart"}});
    EXPECT_TRUE(troop().activeSkillBuffs[0]->isReadyToUse());
}

// What blows do to monsters.

struct Monsters : BattleTest {
    /// What a blow does, and the number that shows.
    static std::pair<double, int> strike(const std::string& element, int power, int place = 0)
    {
        AttackOpponentData blow{.myElement = element, .attack = power};
        const double damage = monsterAt(place).attack(blow).damage;
        return {damage, blow.attack};
    }

    static MonsterData made(const std::string& element, double defense = 0)
    {
        auto made = monster(1000);
        made.element = element;
        made.defense = defense;
        return made;
    }
};

TEST_F(Monsters, AreWeakOrStrongAgainstElements)
{
    start({{}}, {{made("fire"), made("water"), made("forest", 99), made("light", 25)}});
    EXPECT_EQ(strike("water", 7, 0), (std::pair{14.0, 14}));
    EXPECT_EQ(strike("fire", 7, 1), (std::pair{3.5, 3}));
    EXPECT_EQ(strike("fire", 5000, 2), (std::pair{1.0, 1})) << "unbreakable";
    EXPECT_EQ(strike("dark", 100, 3), (std::pair{150.0, 150}));
}

TEST_F(Monsters, BehindAGuardLoseNothing)
{
    start({{}}, {{made("light"), made("light", 99)}}, {6});
    EXPECT_EQ(strike("fire", 500, 1), (std::pair{0.0, 0}));
    monsterAt(1).lostLife(10, 50);
    EXPECT_EQ(monsterAt(1).hp(), 1000);
}

TEST_F(Monsters, LoseAShareAndThenAnAmount)
{
    start({{}}, {{monster(100), made("light", 99)}});
    for (const auto& [before, power, percent, after] :
         {std::tuple{100, 0, 25, 75}, {100, 10, 50, 40}, {1, 0, 50, 0}, {100, 0, 0, 100}})
    {
        monsterAt(0).hp(before);
        monsterAt(0).lostLife(power, percent);
        EXPECT_EQ(monsterAt(0).hp(), after) << power << " and " << percent << " %";
    }
    monsterAt(1).lostLife(0, 0);
    EXPECT_EQ(monsterAt(1).hp(), 1000);
    monsterAt(1).lostLife(300, 90);
    EXPECT_EQ(monsterAt(1).hp(), 999);
}

TEST_F(Monsters, StrikeInEveryTurnOfTheirCount)
{
    auto third = monster(100'000);
    third.attackTurn = 3;
    third.attackValue = 10;
    start({{}}, {{third}});
    std::vector<double> losses;
    for (int turn = 0; turn < 6; ++turn) {
        const double before = troop().hp();
        move();
        losses.push_back(before - troop().hp());
    }
    EXPECT_THAT(losses, testing::ElementsAre(0, 0, 10, 0, 0, 10));
}

// Buffs and curses.

TEST(Buffs, RaiseAttacksSideBySideAndProtectOneAtATime)
{
    const auto &up20 = active(BUFF_ATTACK_XPERCENT_ALL_7ROUNDS, 20),
               up30 = active(BUFF_ATTACK_XPERCENT_ALL_10ROUNDS, 30);
    const auto &quarter = active(DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND, 3),
               &whole = active(DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND, 3);
    BuffSlots slots;
    EXPECT_EQ(slots.getAttackAfterBuffProtectPercent(400), 400);
    std::vector<Ref<SkillCountdown>> six{running(up20), running(up30)};
    for (const auto& buff : six) slots.add(buff.get());
    EXPECT_EQ(slots.getBuffAttackPercent(), 50);

    while (six.size() < 6) slots.add(six.emplace_back(running(up20)).get());
    const auto seventh = running(up30);
    EXPECT_FALSE(slots.hasRoomFor(seventh->skillType())) << "so it shows no icon either";
    EXPECT_FALSE(slots.add(seventh.get()));
    slots.remove(six[2].get());
    EXPECT_TRUE(slots.add(seventh.get()));
    EXPECT_EQ(slots.all()[2].get(), seventh.get()) << "in the place that was left";

    const auto first = running(quarter), second = running(whole);
    slots.add(first.get());
    EXPECT_EQ(slots.getAttackAfterBuffProtectPercent(400), 300);
    slots.add(second.get());
    EXPECT_EQ(slots.getAttackAfterBuffProtectPercent(400), 0);
}

// What they show.

struct Shown : BattleTest {};

TEST_F(Shown, ALifeBarThatIsDrawnAgainGoesOnToItsEnd)
{
    const auto bar = make<MonsterPowerBar>("fire");
    bar->initWithWidth(200);
    const Node &back = *bar->childAt(0), &front = *bar->childAt(1);
    int told = 0;
    for (const double percent : {0.5, 0.5, 0.8, 0.8}) {
        bar->updateHPStatus(percent, {"a life bar", listener, [&told] { ++told; }});
        pass(200ms);
    }
    pass(2s);
    EXPECT_EQ(told, 4);
    EXPECT_NEAR(front.width(), 168 * 0.8, 0.1);
    EXPECT_NEAR(back.width(), front.width(), 0.1);
}

TEST_F(Shown, AMonsterStandsWhereItStoodAfterManyBlows)
{
    start({{}}, {{monster(10'000)}});
    const Node& picture = *monsterAt(0).monster_Hero().viewMonster->childAt(0);
    const double place = picture.y();
    for (int blows = 0; blows < 5; ++blows) {
        monsterAt(0).lostLife(1500, 0);
        pass(150ms);
    }
    pass(1s);
    EXPECT_EQ(picture.y(), place);
}

TEST_F(Shown, ACardsPanelComesBackWheneverItIsAskedFor)
{
    start({{}}, {{monster(1000)}});
    const auto panel = make<CardStatusSprite>();
    for (int steps = 0; steps < 6; ++steps) {
        panel->hide();
        pass(steps * 50ms);
        panel->updateUserCard(*troop().activeSkillBuffs[0], 1);
        pass(500ms);
        EXPECT_TRUE(panel->visible()) << steps;
        EXPECT_EQ(panel->alpha(), 1) << steps;
    }
}

TEST_F(Shown, ACardThatIsHeldIsReadAndNotUsed)
{
    constexpr int attackUp40 = 43;
    start({{.active = attackUp40}}, {{monster(1000)}});
    troop().activeSkillBuffs[0]->instantTurn();
    for (const auto& [held, asks] : {std::pair{1.0s, false}, {0.2s, true}}) {
        const double card = PuzzleUtil::getCenterXCardOf(0);
        touch(Touch::began, card, 350);
        pass(held);
        touch(Touch::ended, card, 350);
        pass(0.1s);
        EXPECT_EQ(mayMove(), !asks);
    }
}

TEST_F(Shown, DarknessCoversTheWholeBattleAlsoInAWideWindow)
{
    UIScreen::initDeviceFrame(640, 360, 2);
    start({{}}, {{monster(1000)}});
    const auto menu = make<SettingPopupViewController>();
    for (Container* screen :
         std::initializer_list<Container*>{menu->view(), battle().battleAnimationViewController->view})
        EXPECT_EQ(screen->childAt(0)->bounds(screen), (Rect{0, 0, 640, 960}));
    menu->destroy();
}

TEST_F(Shown, ThePauseMenuAnswersWhileOthersActAndHidesNoEnd)
{
    const auto answers = [] {
        const Node* const button = named(*battle().mainGameViewController->view(), "continue");
        return button && Stage::reaches(*button);
    };
    for (const auto& monsters : Stages{{monster(100)}, {striker(1e6, 1e6)}}) {
        start({{}}, {monsters});
        battle().mainGameViewController->showMenu();
        beginMove({{"light"}});
        for (; !stage().monsters().empty() && !troop().isDeath(); pass(20ms)) ASSERT_TRUE(answers());
        pass(2s);
        EXPECT_FALSE(answers());
    }
}

struct RunningBuffs : BattleTest {};

TEST_F(RunningBuffs, EndWithTheirLastRound)
{
    start({{}}, {{monster(1000)}});
    auto& owner = monsterAt(0);
    auto& archive = *owner.activeSkillController();
    const auto &up20 = active(BUFF_ATTACK_XPERCENT_ALL_7ROUNDS, 20), &zeroRecovery = active(CURSE_ZERORCR_XROUND, 3);
    const auto put = [&](const ActiveSkill& skill, int rounds) {
        const auto buff = make<ActiveSkillMonsterBuff>(&owner, &archive);
        buff->activeSkill = &skill;
        buff->aliveActiveRound = rounds;
        archive.addBuffActive(buff.get());
        return buff;
    };
    put(up20, 0);
    EXPECT_TRUE(archive.allBuffs().empty()) << "over before it began";

    for (const int counts : {1, 2}) {
        const auto buff = put(up20, 1);
        for (int i = 0; i < counts; ++i) archive.decreaseTurnAliveToBuffs();
        EXPECT_EQ(archive.allBuffs().size(), 1u) << "until it is looked after";
        archive.checkBuffAlive();
        EXPECT_TRUE(archive.allBuffs().empty());
    }

    const auto buff = put(up20, 5), curse = put(zeroRecovery, 5);
    archive.dispelAllBuffMe();
    EXPECT_FALSE(archive.slots.getBuffAttackPercent());
    EXPECT_TRUE(archive.slots.hasCurseZeroRCR());
}
