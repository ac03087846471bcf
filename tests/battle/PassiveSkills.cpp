#include "battle/BattleTest.h"
#include "battle/duel/DuelGameViewController.h"
#include "model/ArdentideSetting.h"
#include "model/Elements.h"
#include "model/PassiveSkillType.h"
#include "model/PassiveSkillTypeList.h"
#include "rules/ComputeUtil.h"

#include <set>

using namespace Elements;
using namespace PassiveSkillType;
using testing::ElementsAre;

namespace {
constexpr double life = 1'000'000;
constexpr int attackAll200 = 136;
const std::vector<std::string> elements{std::string(FIRE), std::string(WATER), std::string(FOREST), std::string(LIGHT),
                                        std::string(DARK)};

/// Whose attack a skill raises, or against whose it shields.
std::set<std::string_view> elementsOf(int type)
{
    switch (type) {
    case BUFF_ATTACK_PERCENT_FIRE:
    case BUFF_DEFENSE_PERCENT_FIRE:
    case BUFF_DEFENSE_DAMAGE_FIRE: return {FIRE};
    case BUFF_ATTACK_PERCENT_FIRE_WATER: return {FIRE, WATER};
    case BUFF_ATTACK_PERCENT_FIRE_FOREST: return {FIRE, FOREST};
    case BUFF_ATTACK_PERCENT_FIRE_LIGHT: return {FIRE, LIGHT};
    case BUFF_ATTACK_PERCENT_FIRE_DARK: return {FIRE, DARK};
    case BUFF_DEFENSE_PERCENT_WATER:
    case BUFF_DEFENSE_DAMAGE_WATER: return {WATER};
    case BUFF_DEFENSE_PERCENT_LIGHT:
    case BUFF_DEFENSE_DAMAGE_LIGHT: return {LIGHT};
    case BUFF_DEFENSE_PERCENT_DARK:
    case BUFF_DEFENSE_DAMAGE_DARK: return {DARK};
    default: return {elements.begin(), elements.end()};
    }
}
}

/// Every passive skill does in a battle what its description says, by the amount that it names: on a card anywhere in
/// the troop, and the leader's and the companion's as leader skills.
struct PassiveSkills : BattleTest {
    static Deck troopWith(const PassiveSkill& skill)
    {
        Deck deck;
        for (const auto& element : elements) deck.push_back({.element = element, .active = attackAll200, .round = 9});
        deck[1].madePassive = &skill;
        return deck;
    }

    /// What the next move changes in the player's life.
    double change()
    {
        const double before = troop().hp();
        move();
        return troop().hp() - before;
    }

    Seconds timeOfAMove();
    void work(const PassiveSkill& skill);
};

// A gem is held beside its place until the move ends by itself.
Seconds PassiveSkills::timeOfAMove()
{
    touch(Touch::began, 160, 700);
    touch(Touch::moved, 260, 700);
    Seconds held{};
    for (; mayMove() && held < 20s; held += 0.05s) pass(0.05s);
    touch(Touch::ended, 260, 700);
    rest();
    return held;
}

void PassiveSkills::work(const PassiveSkill& skill)
{
    const int type = skill.skillType(), power = skill.power();
    const Deck deck = troopWith(skill);
    const auto named = elementsOf(type);

    switch (type) {
    case BUFF_ATTACK_PERCENT_ALL:
    case BUFF_ATTACK_PERCENT_FIRE:
    case BUFF_ATTACK_PERCENT_FIRE_WATER:
    case BUFF_ATTACK_PERCENT_FIRE_FOREST:
    case BUFF_ATTACK_PERCENT_FIRE_LIGHT:
    case BUFF_ATTACK_PERCENT_FIRE_DARK: {
        start(deck, {{monster(life)}});
        double left = life;
        for (const auto& element : elements) {
            const double attack = named.contains(element) ? 10 * (100 + power) : 1000;
            left -= element == DARK ? 2 * attack : attack; // the monster is of light
            move({{element}});
            EXPECT_THAT(lives(), ElementsAre(left)) << element;
        }
        return;
    }
    case MIRROR_DAMAGE_PERCENT:
        start(deck, {{striker(life)}});
        EXPECT_EQ(change(), -1000);
        EXPECT_THAT(lives(), ElementsAre(life - 10 * power));
        return;
    case BUFF_DEFENSE_PERCENT_ALL:
    case BUFF_DEFENSE_PERCENT_FIRE:
    case BUFF_DEFENSE_PERCENT_WATER:
    case BUFF_DEFENSE_PERCENT_LIGHT:
    case BUFF_DEFENSE_PERCENT_DARK:
    case BUFF_DEFENSE_DAMAGE_ALL:
    case BUFF_DEFENSE_DAMAGE_FIRE:
    case BUFF_DEFENSE_DAMAGE_WATER:
    case BUFF_DEFENSE_DAMAGE_LIGHT:
    case BUFF_DEFENSE_DAMAGE_DARK:
        for (const auto& element : elements) {
            auto enemy = striker(life);
            enemy.element = element;
            start(deck, {{enemy}});
            const int left = type < BUFF_DEFENSE_DAMAGE_ALL ? std::max(0, 10 * (100 - power)) : 1000 - power;
            EXPECT_EQ(change(), named.contains(element) ? -left : -1000) << element;
        }
        return;
    case BUFF_INSTANT_DYING_PROTECT_HP_PERCENT:
        start(deck, {{striker(life, 100'000)}});
        troop().hp(troop().maxHP() * (power + 1) / 100);
        move();
        EXPECT_EQ(troop().hp(), 1);
        troop().hp(troop().maxHP() * power / 100);
        move();
        EXPECT_EQ(troop().hp(), 0);
        return;

    case HEALHP:
    case HPREC_PERCENT_FROM_TOTALRCR: {
        Deck strong = deck;
        strong[0].life = 10'000;
        start(strong, {{monster(life)}});
        troop().hp(1);
        const int gain = type == HEALHP ? power : 500 * power / 100;
        EXPECT_EQ(change(), gain);
        EXPECT_EQ(change(), gain);
        return;
    }
    case RCR_INCREASE_PERCENT:
        start(deck, {{monster(life)}});
        troop().hp(1);
        move({{std::string(HEART)}});
        EXPECT_EQ(troop().hp(), 1 + 5 * (100 + power));
        return;
    case BUFF_HP_MULTIPLIER_PERCENT:
        start(deck, {{monster(life)}});
        EXPECT_EQ(troop().hp(), 50 * (100 + power));
        return;

    case DEBUFF_LOSTLIFE_DAMAGE:
        start(deck, {{monster(1000), monster(10'000)}});
        move();
        EXPECT_THAT(lives(), ElementsAre(1000 - power, 10'000 - power));
        return;
    case DEBUFF_LOSTLIFE_PERCENT: {
        start(deck, {{monster(1000), monster(10'000)}});
        move();
        EXPECT_THAT(lives(), ElementsAre(10 * (100 - power), 100 * (100 - power)));
        return;
    }
    case BUFF_DECREASE_ACTIVE_ROUND:
        start(deck, {{monster(life)}});
        for (int moves = 0; moves < 9 - power; ++moves) {
            EXPECT_FALSE(troop().activeSkillBuffs[0]->isReadyToUse()) << moves;
            move({{std::string(HEART)}});
        }
        EXPECT_TRUE(troop().activeSkillBuffs[0]->isReadyToUse());
        return;
    case DEBUFF_INCREASE_ACTIVE_ROUND: {
        // The first time it takes longer than its own countdown.
        start(deck, {{caster(attackAll200, 2)}});
        EXPECT_TRUE(find(*battle().monsters()->group().RootHUD, "* " + std::to_string(2 + power))) << "as it tells";
        for (int moves = 1; moves < 2 + power; ++moves) EXPECT_EQ(change(), 0) << moves;
        EXPECT_EQ(change(), -2000);
        return;
    }
    case BUFF_INCREASE_COMBO:
        start(deck, {{monster(life)}});
        move({{std::string(LIGHT)}});
        EXPECT_THAT(lives(), ElementsAre(life - ComputeUtil::combuteAttackByCombo(1000, 1 + power)));
        return;
    case BUFF_TIME_MOVE_INCREASE:
    case BUFF_INCREASE_DRAG_TIME_AND_STRATEGIC_TIME:
        start(deck, {{monster(life)}});
        EXPECT_NEAR(timeOfAMove().count(), 5 + power, 0.1);
        if (type == BUFF_TIME_MOVE_INCREASE) return;
        [[fallthrough]];
    case BUFF_DUEL_STRATEGIC_TIME_INCREASE:
        ArdentideSetting::baseURL = "http://127.0.0.1:1/"; // nobody answers
        startDuel(deck);
        pass(Seconds(19 + power));
        EXPECT_TRUE(battle().duelGameViewController->isPlayersTurn());
        pass(1s);
        EXPECT_FALSE(battle().duelGameViewController->isPlayersTurn());
        return;
    default: ADD_FAILURE() << "nobody knows what it should do";
    }
}

TEST_F(PassiveSkills, DoWhatTheySay)
{
    for (const auto* skill :
         skillsOfAllTypes(GameMetaData::getPassiveSkillByID, PassiveSkillTypeList::getTotalSkill(), passive))
    {
        SCOPED_TRACE(std::to_string(skill->skillID()) + " " + skill->name() + ": " + skill->description());
        work(*skill);
    }
}

TEST_F(PassiveSkills, OfLeadersCountAtBothEndsOfTheTroop)
{
    constexpr int allAttackUp45 = 159;
    const TestCard leader{.leader = allAttackUp45};
    start({leader, leader, {}, {}, {}, leader}, {{monster(life)}});
    EXPECT_EQ(troop().getAttackByCardIndex(2), 1900);
}
