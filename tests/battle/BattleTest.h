#pragma once

#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "model/GameInitialData.h"
#include "model/UserData.h"
#include "presentation/PresentationTest.h"

/// Skills that the catalogue doesn't have. They outlive every battle.
const ActiveSkill& active(int type, int power);
const PassiveSkill& passive(int type, int power);

/// Every skill of the catalogue, and one of each type that none of them has.
template <class Skill>
std::vector<const Skill*> skillsOfAllTypes(const Skill* byID(int), int types, const Skill& made(int type, int power))
{
    std::vector<const Skill*> skills;
    for (int id = 1; id < 1000; ++id)
        if (const auto* skill = byID(id)) skills.push_back(skill);
    for (int type = 0; type < types; ++type)
        if (std::ranges::find(skills, type, &Skill::skillType) == skills.end()) skills.push_back(&made(type, 3));
    return skills;
}

/// A card made to measure. Its numbers are easy to reckon with.
struct TestCard {
    std::string element = "light";
    int active = 0, passive = 0, leader = 0; ///< skill ids
    int attack = 1000, life = 1000, recovery = 100;
    int round = 5, extra = 0; ///< of the active skill: turns to charge, combos that ready it at once

    // Skills that the catalogue doesn't have, in place of those.
    const ActiveSkill* madeActive = nullptr;
    const PassiveSkill* madePassive = nullptr;
};

/// A whole quest battle, played in the process on a clock that the test steps. No server is asked.
///
///     start({{"fire"}, {"water", 36}}, {{monster(5000), monster(5000)}});
///     aim(1);                             // the second monster
///     use(1);                             // the second card's skill
///     move({{"fire", 3}, {"heart", 4}});  // what goes off on the board, then the rest of the turn
///     EXPECT_EQ(monsterAt(1).hp(), 3800);
///
/// What a test does ends when the player may move again, or when the battle is over. A test can start as many battles
/// as it wants, one after another.
struct BattleTest : PresentationTest {
    BattleTest();
    ~BattleTest() override;

    /// Monsters of light that never strike and cast nothing, unless the test says so.
    static MonsterData monster(double hp);
    static MonsterData striker(double hp, double attack = 1000); ///< with each turn
    static MonsterData caster(int skill, int turn = 1);          ///< with 100,000 life

    using Deck = std::vector<TestCard>; ///< from the leader on; the sixth is the companion's
    using Stages = std::vector<std::vector<MonsterData>>;

    /// The stages' conditions are the server's, 0 to 9.
    void start(const Deck& deck, const Stages& stages, const std::vector<int>& conditions = {});
    void end();

    /// A duel against an equal troop, which the test plays. Who moves first may do so.
    void startDuel(const Deck& deck, bool movesFirst = true);

    /// The program is killed. At its next start the player takes the battle up again.
    void resume();
    bool survival = false; ///< the levels to come

    struct Combo {
        std::string element;
        int gems = 3;
    };
    void move(const std::vector<Combo>& combos = {});
    void beginMove(const std::vector<Combo>& combos); ///< the same, but the turn doesn't go on yet
    void press(int slot);                             ///< readies a skill and uses it; the battle doesn't go on yet
    void use(int slot);                               ///< the same, with all that follows
    void tapCard(int slot);
    void aim(int monster);

    void pass(Seconds time);
    bool mayMove() const;
    void rest(); ///< until the player may move again

    /// The module that the battle has asked for at its end; empty while it runs.
    std::string left;

    static GameModel& battle() { return GameModel::getInstance(); }
    static PlayerHeroViewController& troop() { return *battle().playerHeroViewController.get(); }
    static MonsterStageController& stage() { return battle().monsters()->monsterStageController(); }
    static MonsterHeroViewController& monsterAt(int place) { return *stage().monsters().at(place); }
    static std::vector<double> lives(); ///< of the monsters on the field

    Ref<UserData> player = make<UserData>();

private:
    Ref<UserCard> card(int slot, const TestCard& made);
    void step();
    void deal(const Deck& deck);
    void enter(int mode);

    std::vector<CardData> _replaced; ///< the catalogue's cards whose place the test's own take
    Ref<UIViewController> _root = make<UIViewController>();
    Ref<MainGameViewController> _module;
};
