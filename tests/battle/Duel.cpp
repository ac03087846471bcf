#include "battle/BattleTest.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/duel/OpponentStepController.h"

namespace {
constexpr int attackAll200 = 136;

/// A turn that hurts nobody.
AllDuelPackageData quietTurn()
{
    AllDuelPackageData turn;
    turn.updatePlayerData.hp = turn.updateOpponentData.hp = 5000;
    return turn;
}

struct Duel : BattleTest {
    Duel() { startDuel({{.active = 9}, {}}); }

    /// Whether the player gets to move after the opponent's turn, and within bearable time.
    bool replays(const AllDuelPackageData& turn)
    {
        bool isOver = false;
        const auto opponent = make<OpponentStepController>();
        opponent->startTurn(turn.toText(), {"the replay", &*opponent, [&isOver] { isOver = true; }});
        for (Seconds passed{}; !isOver && passed < 40s; passed += 0.5s) pass(0.5s);
        opponent->destroy();
        return isOver;
    }
};

TEST_F(Duel, LetsNobodyUseASkillAfterTheirTime)
{
    const auto attack = [this](Seconds waited) {
        startDuel({{.active = attackAll200}});
        pass(waited);
        const double before = battle().opponent().hp();
        press(0);
        pass(5s);
        return before - battle().opponent().hp();
    };
    EXPECT_GT(attack(1s), 0);
    EXPECT_EQ(attack(21s), 0);
}

TEST_F(Duel, GoesOnAfterATurnThatMakesNoSense)
{
    constexpr int huge = 2'000'000'000, emptySlot = 4;
    const SkillCounters tooShort{{1}, {true, true}};
    const std::pair<const char*, void (*)(AllDuelPackageData&)> lies[] = {
        {"nothing at all", [](auto&) {}},
        {"a blow from an empty slot",
         [](auto& turn) {
             turn.attackDuelOpponentDatas = {{emptySlot, "heart", huge, huge, -huge, huge}};
             turn.cardComboDatas = {ElementComboData{emptySlot, 1e12, 200, 0, "heart"}};
         }},
        {"a blow of no element",
         [](auto& turn) {
             turn.attackDuelOpponentDatas = {{0, "", -5, -5, 900, 900}};
             turn.cardComboDatas = {ElementComboData{0, -1e12, 0, 0, ""}};
         }},
        {"hearts alone",
         [](auto& turn) {
             turn.heartComboData = ElementComboData{0, 1e12, 200, 0, "fire"};
             turn.cardComboDatas = {std::nullopt};
         }},
        {"skills that nobody has",
         [](auto& turn) {
             turn.activeSkillDuelPackageDatas = {{emptySlot, 1, 9, huge}, {0, 1, 9999, huge}, {0, -1, 36, -1, -1, -1}};
         }},
        {"lives out of bounds",
         [](auto& turn) { turn.hpAfterPassiveHeal = turn.hpAfterPassiveLostLife = turn.updatePlayerData.hp = huge; }},
    };
    for (const auto& [name, lie] : lies) {
        auto turn = quietTurn();
        lie(turn);
        turn.updatePlayerData.counters = tooShort;
        EXPECT_TRUE(replays(turn)) << name;
        EXPECT_LE(battle().opponent().hp(), battle().opponent().maxHP()) << name;
        EXPECT_EQ(troop().hp(), 5000) << name;
    }
}
}
