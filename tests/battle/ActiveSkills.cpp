#include "battle/BattleTest.h"
#include "battle/board/PuzzleViewController.h"
#include "model/ActiveSkillType.h"
#include "model/ActiveSkillTypeList.h"
#include "model/Elements.h"

#include <cmath>
#include <map>
#include <set>

using namespace ActiveSkillType;
using testing::Each;
using testing::ElementsAre;

namespace {
constexpr double life = 1'000'000;
constexpr double rounds = 20; // longer than any skill lasts

// Skills that others react to.
constexpr int attackUp40 = 43, protect25 = 29, zeroRecovery = 87, attackAll200 = 136;

/// What a blow or a poison leaves of a life.
double lifeAfter(const ActiveSkill& skill, double before)
{
    constexpr double attack = 1000;
    const int power = skill.power();
    switch (skill.skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XPERCENT_SINGLE: return before - attack * power / 100;
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XDAMAGE_SINGLE: return before - power;
    default: return std::max(0.0, std::floor(before * (100 - power) / 100));
    }
}

double leftByProtection(int type)
{
    return type == DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND   ? 0.75
           : type == DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND ? 0.5
                                                              : 0;
}
}

/// Every active skill does in a battle what its description says, by the amount that it names.
struct ActiveSkills : BattleTest {
    template <class Check>
    static void forEach(Check check)
    {
        for (const auto* skill :
             skillsOfAllTypes(GameMetaData::getActiveSkillByID, ActiveSkillTypeList::getTotalSkill(), active))
        {
            SCOPED_TRACE(std::to_string(skill->skillID()) + " " + skill->name() + ": " + skill->description());
            check(*skill);
        }
    }

    /// What the player's next moves cost.
    std::vector<double> losses(int moves)
    {
        std::vector<double> losses;
        for (int i = 0; i < moves; ++i) {
            troop().hp(troop().maxHP());
            move();
            losses.push_back(troop().maxHP() - troop().hp());
        }
        return losses;
    }

    /// What the player's life gains in the next moves.
    std::vector<double> gains(int moves)
    {
        std::vector<double> gains;
        for (int i = 0; i < moves; ++i) {
            troop().hp(1);
            move();
            gains.push_back(troop().hp() - 1);
        }
        return gains;
    }

    /// So many of one value, then another one.
    static std::vector<double> first(int count, double value, double then)
    {
        std::vector<double> values(count, value);
        values.push_back(then);
        return values;
    }

    static std::map<std::string, int> gems()
    {
        std::map<std::string, int> gems;
        for (const auto& column : battle().puzzleViewController->getPuzzle())
            for (const auto& gem : column) ++gems[gem];
        return gems;
    }

    /// Starts on a board with more gems of fire than of anything else.
    void expectGems(const Deck& deck, std::string_view from, std::string_view to)
    {
        start(deck, {{monster(life)}});
        auto puzzle = battle().puzzleViewController->getPuzzle();
        for (const int column : {1, 2, 3, 4}) puzzle[column].fill("fire");
        battle().puzzleViewController->setPuzzle(puzzle);
        pass(1.5s);
        auto before = gems();
        use(0);
        auto after = gems();
        EXPECT_EQ(after[std::string(from)], 0);
        EXPECT_EQ(after[std::string(to)], before[std::string(to)] + before[std::string(from)]);
    }

    void useByCard(const ActiveSkill& skill);
    void castByMonster(const ActiveSkill& skill);
};

void ActiveSkills::useByCard(const ActiveSkill& skill)
{
    using namespace Elements;
    const int type = skill.skillType(), power = skill.power();
    const TestCard user{.life = 100'000, .madeActive = &skill};
    const TestCard companion{.element = "fire", .active = attackUp40, .round = 9};
    const Deck deck{user, companion};

    switch (type) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case LOSTLIFE_XPERCENT_ALL:
        start(deck, {{monster(life), monster(life)}});
        use(0);
        if (const double after = lifeAfter(skill, life); after > 0)
            EXPECT_THAT(lives(), Each(after));
        else
            EXPECT_EQ(left, "modulesetting");
        return;
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_SINGLE:
    case LOSTLIFE_XPERCENT_SINGLE:
        start(deck, {{monster(life), monster(life)}});
        aim(1);
        use(0);
        EXPECT_THAT(lives(), ElementsAre(life, lifeAfter(skill, life)));
        return;

    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: {
        start(deck, {{monster(life)}});
        use(0);
        int moves = 0;
        for (; troop().getAttackByCardIndex(1) == 10 * (100 + power) && moves < rounds; ++moves) move();
        EXPECT_EQ(moves, type == BUFF_ATTACK_XPERCENT_ALL_7ROUNDS ? 7 : 10);
        EXPECT_EQ(troop().getAttackByCardIndex(1), 1000);
        return;
    }
    case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND:
        // The last of its turns ends with the player's own move.
        start(deck, {{striker(life)}});
        use(0);
        EXPECT_EQ(losses(power), first(power - 1, 1000 * leftByProtection(type), 1000));
        return;

    case DISPEL_ATTACK:
    case DISPEL_DEFENSE:
    case DISPEL_ALL: {
        start(deck, {{caster(attackUp40), caster(protect25)}});
        move();
        const auto& raised = monsterAt(0).activeSkillController()->slots;
        const auto& protectedOne = monsterAt(1).activeSkillController()->slots;
        EXPECT_EQ(raised.getBuffAttackPercent(), 40);
        EXPECT_TRUE(protectedOne.hasBuffProtectPercent());
        use(0);
        EXPECT_EQ(raised.getBuffAttackPercent(), type == DISPEL_DEFENSE ? 40 : 0);
        EXPECT_EQ(protectedOne.hasBuffProtectPercent(), type == DISPEL_ATTACK);
        return;
    }
    case CURSE_ZERORCR_XROUND: // monsters bear it, though they have nothing to recover
        start(deck, {{monster(life)}});
        use(0);
        for (int moves = 0; moves <= power; ++moves, move())
            EXPECT_EQ(monsterAt(0).activeSkillController()->slots.hasCurseZeroRCR(), moves < power) << moves;
        return;
    case CURSE_STOP_XROUND:
        start(deck, {{striker(life)}});
        use(0);
        EXPECT_EQ(losses(power + 1), first(power, 0, 1000));
        return;
    case HEAL_CURSE:
        start(deck, {{caster(zeroRecovery)}});
        move();
        EXPECT_EQ(troop().baseRCR(), 0);
        use(0);
        EXPECT_EQ(troop().baseRCR(), 200);
        return;
    case DEBUFF_MUTE_SKILL:
    case DEBUFF_MUTE_SKILL_ALL:
        start(deck, {{caster(zeroRecovery)}});
        use(0);
        move();
        EXPECT_EQ(troop().baseRCR(), 200);
        use(1);
        EXPECT_EQ(troop().getAttackByCardIndex(1), type == DEBUFF_MUTE_SKILL ? 1400 : 1000);
        return;

    case HEAL_9ROUND_XPOWER:
        start(deck, {{monster(life)}});
        use(0);
        EXPECT_EQ(gains(10), first(9, power, 0));
        return;
    case FULLHP_XROUND:
        start(deck, {{monster(life)}});
        use(0);
        EXPECT_EQ(gains(power + 1), first(power, troop().maxHP() - 1, 0));
        return;
    case DOUBLE_RCR_XROUND:
        start(deck, {{monster(life)}});
        use(0);
        for (int moves = 0; moves <= power; ++moves, move())
            EXPECT_EQ(troop().baseRCR(), moves < power ? 400 : 200) << moves;
        return;
    case HEAL_XHP:
        start(deck, {{monster(life)}});
        troop().hp(1);
        use(0);
        EXPECT_EQ(troop().hp(), 1 + power);
        return;

    case JEWEL_CHANGE_FIRE_TO_HEART: return expectGems(deck, FIRE, HEART);
    case JEWEL_CHANGE_FIRE_TO_LIGHT: return expectGems(deck, FIRE, LIGHT);
    case JEWEL_CHANGE_WATER_TO_HEART: return expectGems(deck, WATER, HEART);
    case JEWEL_CHANGE_WATER_TO_DARK: return expectGems(deck, WATER, DARK);
    case JEWEL_CHANGE_LIGHT_TO_HEART: return expectGems(deck, LIGHT, HEART);
    case JEWEL_CHANGE_LIGHT_TO_DARK: return expectGems(deck, LIGHT, DARK);
    case JEWEL_CHANGE_DARK_TO_LIGHT: return expectGems(deck, DARK, LIGHT);
    case JEWEL_CHANGE_MOST_TO_LIGHT: return expectGems(deck, FIRE, LIGHT);
    case JEWEL_CHANGE_MOST_TO_HEART: return expectGems(deck, FIRE, HEART);
    case JEWEL_FREEZE_XSEC:
        start(deck, {{monster(life)}});
        press(0);
        pass(Seconds(power) - 0.1s);
        EXPECT_TRUE(battle().isFreeMoveActive);
        pass(0.2s);
        EXPECT_FALSE(battle().isFreeMoveActive);
        return rest();

    case INCREASE_ACTIVE_XROUND:
    case INCREASE_ACTIVE_FULLROUND: {
        start(deck, {{caster(attackAll200, 9), caster(attackAll200, 4)}});
        for (const int place : {0, 1}) monsterAt(place).activeSkillBuff()->remainTurn(2);
        use(0);
        EXPECT_EQ(monsterAt(0).activeSkillBuff()->remainTurn(), type == INCREASE_ACTIVE_XROUND ? 2 + power : 9);
        EXPECT_EQ(monsterAt(1).activeSkillBuff()->remainTurn(), 4);
        return;
    }
    case DECREASE_ACTIVE_XROUND:
    case DECREASE_ACTIVE_HALFROUND:
    case INSTANT_ACTIVEROUND: {
        start({user, companion, {}}, {{monster(life)}});
        const auto& other = *troop().activeSkillBuffs[1];
        EXPECT_EQ(other.remainTurn(), 9);
        use(0);
        EXPECT_EQ(other.isReadyToUse(), type == INSTANT_ACTIVEROUND);
        EXPECT_FALSE(troop().activeSkillBuffs[2]->isReadyToUse()) << "a card without a skill";
        if (type == INSTANT_ACTIVEROUND) return;
        EXPECT_EQ(other.remainTurn(), type == DECREASE_ACTIVE_XROUND ? 9 - power : 5);
        return;
    }
    case COPY_SKILL_SELF:
        start(deck, {{monster(life)}});
        press(0);
        pass(0.1s);
        tapCard(1);
        rest();
        EXPECT_EQ(troop().getAttackByCardIndex(0), 1400);
        return;
    case COPY_SKILL_OTHER:
        start(deck, {{caster(attackAll200, 9), monster(life)}});
        press(0);
        pass(0.1s);
        aim(0);
        rest();
        EXPECT_THAT(lives(), ElementsAre(98'000, life - 2000));
        return;
    case ADD_XCOMBO: {
        start(deck, {{monster(life)}});
        use(0);
        move({{"light"}});
        const double struck = life - std::floor(1000 * std::pow(1.2, power));
        EXPECT_THAT(lives(), ElementsAre(struck));
        move({{"light"}});
        EXPECT_THAT(lives(), ElementsAre(struck - 1000));
        return;
    }
    default: ADD_FAILURE() << "nobody knows what it should do";
    }
}

void ActiveSkills::castByMonster(const ActiveSkill& skill)
{
    const int type = skill.skillType(), power = skill.power();
    auto enemy = striker(life);
    enemy.skillID = std::to_string(skill.skillID());
    enemy.skillTurn = "50"; // once in the test
    const auto strike = [&](bool strikes) { enemy.attackTurn = strikes; };
    const auto begin =
        [&](const Deck& deck = {{.life = 200'000}, {.element = "fire", .active = attackAll200, .round = 9}}) {
            start(deck, {{enemy}});
            monsterAt(0).activeSkillBuff()->remainTurn(1);
        };

    switch (type) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XDAMAGE_SINGLE:
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
        strike(false);
        begin();
        move();
        EXPECT_EQ(troop().hp(), lifeAfter(skill, troop().maxHP()));
        return;

    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: {
        // It strikes in the turn of the cast already.
        begin();
        const int turns = 1 + (type == BUFF_ATTACK_XPERCENT_ALL_7ROUNDS ? 7 : 10);
        EXPECT_EQ(losses(turns + 1), first(turns, 10 * (100 + power), 1000));
        return;
    }
    case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND: {
        begin();
        move();
        double expected = life;
        for (int i = 0; i <= power; ++i) {
            expected -= i < power ? 1000 * leftByProtection(type) : 1000;
            move({{"light"}});
            EXPECT_THAT(lives(), ElementsAre(expected));
        }
        return;
    }
    case DISPEL_ATTACK:
    case DISPEL_DEFENSE:
    case DISPEL_ALL: {
        begin({{.active = attackUp40}, {.active = protect25}});
        const auto& buffs = troop().buffs().slots;
        use(0);
        use(1);
        EXPECT_TRUE(buffs.getBuffAttackPercent() == 40 && buffs.hasBuffProtectPercent());
        move();
        EXPECT_EQ(buffs.getBuffAttackPercent(), type == DISPEL_DEFENSE ? 40 : 0);
        EXPECT_EQ(buffs.hasBuffProtectPercent(), type == DISPEL_ATTACK);
        return;
    }
    case CURSE_ZERORCR_XROUND: {
        strike(false);
        begin();
        move();
        int moves = 0;
        for (; troop().baseRCR() == 0 && moves < rounds; ++moves) move();
        EXPECT_EQ(moves, power);
        return;
    }
    case CURSE_STOP_XROUND: {
        // A turn that passes without a move counts twice.
        begin();
        const int before = GameInitialData::play_turn;
        move();
        EXPECT_EQ(GameInitialData::play_turn - before, 1 + (power + 1) / 2);
        return;
    }
    case HEAL_9ROUND_XPOWER:
    case FULLHP_XROUND: {
        const int heals = type == HEAL_9ROUND_XPOWER ? 9 : power;
        begin();
        move();
        for (int i = 0; i <= heals; ++i) {
            monsterAt(0).hp(1);
            move();
            EXPECT_THAT(lives(), ElementsAre(i == heals ? 1 : type == HEAL_9ROUND_XPOWER ? 1 + power : life));
        }
        return;
    }
    case HEAL_XHP:
        begin();
        monsterAt(0).hp(1);
        move();
        EXPECT_THAT(lives(), ElementsAre(1 + power));
        return;
    case INCREASE_ACTIVE_XROUND:
    case INCREASE_ACTIVE_FULLROUND:
        begin();
        troop().activeSkillBuffs[1]->remainTurn(2);
        move();
        EXPECT_EQ(troop().activeSkillBuffs[1]->remainTurn(), type == INCREASE_ACTIVE_XROUND ? 2 + power : 9);
        return;
    }
}

TEST_F(ActiveSkills, OfCardsDoWhatTheySay)
{
    forEach([this](const ActiveSkill& skill) { useByCard(skill); });
}

TEST_F(ActiveSkills, OfMonstersDoWhatTheySay)
{
    forEach([this](const ActiveSkill& skill) { castByMonster(skill); });
}

TEST_F(ActiveSkills, ThatStillRunAreNotSpentAgain)
{
    const std::set<int> lasting{BUFF_ATTACK_XPERCENT_ALL_7ROUNDS,
                                BUFF_ATTACK_XPERCENT_ALL_10ROUNDS,
                                DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND,
                                DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND,
                                DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND,
                                CURSE_ZERORCR_XROUND,
                                CURSE_STOP_XROUND,
                                HEAL_9ROUND_XPOWER,
                                FULLHP_XROUND,
                                DOUBLE_RCR_XROUND,
                                ADD_XCOMBO};
    forEach([&](const ActiveSkill& skill) {
        if (!lasting.contains(skill.skillType())) return;
        start({{.madeActive = &skill}}, {{monster(life)}});
        use(0);
        press(0);
        EXPECT_TRUE(troop().activeSkillBuffs[0]->isReadyToUse());
    });
}

TEST_F(ActiveSkills, ThatMuteEverybodyAlsoMuteTheMonstersToCome)
{
    constexpr int muteAll = 180;
    start({{.active = muteAll}}, {{monster(500)}, {caster(zeroRecovery)}});
    use(0);
    move({{"light"}});
    ASSERT_EQ(stage().currentBattleIndex(), 1);
    EXPECT_TRUE(monsterAt(0).isMute());
    move();
    EXPECT_EQ(troop().baseRCR(), 100);
}

TEST_F(ActiveSkills, LeaveAFreeMoveItsWholeTime)
{
    constexpr int freeMove = 11;
    GameInitialData::show_skill_fullscreen = true;
    start({{.active = freeMove}}, {{monster(life)}});
    press(0);
    for (int i = 0; i < 100 && !battle().isFreeMoveActive; ++i) pass(50ms);
    EXPECT_TRUE(battle().isFreeMoveActive && mayMove());
}

TEST_F(ActiveSkills, ThatChangeTheMostGemsChangeOthersOnATie)
{
    constexpr int mostToHeart = 68, mostToLight = 131;
    for (const auto& [skill, to] : {std::pair{mostToHeart, "heart"}, {mostToLight, "light"}})
        for (const char* const other : {"dark", "water"}) {
            start({{.active = skill}}, {{monster(life)}});
            auto puzzle = battle().puzzleViewController->getPuzzle();
            for (std::size_t column = 0; column < puzzle.size(); ++column) puzzle[column].fill(column % 2 ? to : other);
            battle().puzzleViewController->setPuzzle(puzzle);
            pass(1.5s);
            use(0);
            EXPECT_EQ(gems()[other], 0) << "into " << to;
        }
}
