#include "rules/DuelTurn.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "model/ActiveSkillType.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"

#include <gmock/gmock.h>

using namespace ActiveSkillType;

namespace {
DuelSide side(std::initializer_list<int> kinds)
{
    GameMetaData::initialize();
    DuelSide side{.element = "fire"};
    std::size_t slot = 0;
    for (const int kind : kinds) side.deck.cards.at(slot++) = UserCard::fresh(kind);
    return side;
}

TEST(DuelTurn, TellsTheOtherGameOneStory)
{
    const DuelSide own = side({1, 2, 354}), other = side({354, 354, 354, 354, 354});
    const auto turn = playDuelTurn(own, other, std::nullopt, 3);
    EXPECT_GE(turn.combo, 2) << "one board in a thousand hides the third";
    int left = 0;
    for (const auto& blow : turn.attackDuelOpponentDatas) {
        EXPECT_TRUE(own.deck.cards.at(blow.fromCardIndex));
        EXPECT_TRUE(left == 0 || blow.opponentHP <= left);
        left = blow.opponentHP;
    }
    if (left && turn.hpAfterPassiveLostLife < 0) EXPECT_EQ(turn.updateOpponentData.hp, left);
    EXPECT_TRUE(BoomFinder::getBoom(*turn.puzzleDiamondList).empty()) << "the next player gets a board at rest";

    const auto received = AllDuelPackageData::read(turn.toText());
    EXPECT_EQ(received.puzzleDiamondList, turn.puzzleDiamondList);
    EXPECT_EQ(received.attackDuelOpponentDatas.size(), turn.attackDuelOpponentDatas.size());
    EXPECT_EQ(received.updatePlayerData.counters.activeSkillRoundAllCards,
              turn.updatePlayerData.counters.activeSkillRoundAllCards);
    EXPECT_EQ(received.heartComboData.has_value(), turn.heartComboData.has_value());
}

TEST(DuelTurn, ComesToAnEndWithinABearableTime)
{
    DuelSide own = side({1, 2, 354}), other = side({354, 2, 1});
    std::optional<Puzzle> board;
    int turns = 0;
    for (; turns < 200; ++turns) {
        const auto turn = playDuelTurn(own, other, board, 3);
        if (turn.updateOpponentData.hp == 0 || turn.updatePlayerData.hp == 0) break;
        follow(turn, own, other);
        board = turn.puzzleDiamondList;
        std::swap(own, other);
    }
    EXPECT_LT(turns, 60);
}

int kindWith(int skillType)
{
    GameMetaData::initialize();
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.activeSkill && card.activeSkill->skillType() == skillType) return card.cardDataID;
    return 0;
}

TEST(DuelTurn, KeepsWhatRunsOnItsTroop)
{
    struct Case {
        int used, against, rounds; ///< left after the turn, and after the opponent has used the other skill
        int roundsAfter;
    };
    for (const auto& [used, against, rounds, roundsAfter] : {
             Case{BUFF_ATTACK_XPERCENT_ALL_7ROUNDS, HEAL_XHP, 6, 6},
             Case{BUFF_ATTACK_XPERCENT_ALL_10ROUNDS, DISPEL_ATTACK, 9, 0},
             Case{BUFF_ATTACK_XPERCENT_ALL_10ROUNDS, DISPEL_DEFENSE, 9, 9},
             Case{ADD_XCOMBO, DISPEL_ALL, 0, 0},
         })
    {
        DuelSide own = side({kindWith(used)}), other = side({354});
        own.counters = {{1, -1, -1, -1, -1, -1}, {true, false, false, false, false, false}};
        const auto turn = playDuelTurn(own, other, std::nullopt, 2);
        ASSERT_EQ(turn.activeSkillDuelPackageDatas.size(), 1u) << used;
        follow(turn, own, other);
        EXPECT_EQ(own.buffTurn[0], rounds) << used;
        AllDuelPackageData answer;
        answer.activeSkillDuelPackageDatas.push_back({.activeSkillType = against});
        follow(answer, other, own);
        EXPECT_EQ(own.buffTurn[0], roundsAfter) << used << " against " << against;
    }
}

TEST(DuelTurn, KeepsACardReadyUntilItsSkillIsOfUse)
{
    DuelSide own = side({kindWith(HEAL_XHP)}), other = side({1});
    own.counters = {{1, -1, -1, -1, -1, -1}, std::vector<bool>(6)};
    for (int i = 0; i < 3; ++i) {
        other.hp = {};
        const auto turn = playDuelTurn(own, other, std::nullopt, 2);
        EXPECT_TRUE(turn.activeSkillDuelPackageDatas.empty()) << "unhurt";
        follow(turn, own, other);
        EXPECT_TRUE(own.counters.isReadyAllCards[0]);
        EXPECT_EQ(own.counters.activeSkillRoundAllCards[0], own.deck.cards[0]->skillRound()) << "as a game shows it";
    }
    own.hp = 1;
    other.hp = {};
    EXPECT_EQ(playDuelTurn(own, other, std::nullopt, 2).activeSkillDuelPackageDatas.size(), 1u);
}

TEST(DuelTurn, AddsCombosOnceATurn)
{
    const int adding = kindWith(ADD_XCOMBO);
    DuelSide own = side({adding, adding}), other = side({354, 354, 354, 354, 354});
    own.counters = {{1, 1, -1, -1, -1, -1}, {true, true, false, false, false, false}};
    const auto turn = playDuelTurn(own, other, std::nullopt, 2);
    EXPECT_EQ(turn.activeSkillDuelPackageDatas.size(), 1u);
    EXPECT_TRUE(turn.updatePlayerData.counters.isReadyAllCards[1]);
}

TEST(DuelTurn, UsesNoSkillWhenMuted)
{
    DuelSide own = side({kindWith(ATTACK_XPERCENT_ALL)}), other = side({354, 354, 354, 354, 354});
    AllDuelPackageData turn;
    turn.updateOpponentData = {.hp = 5'000, .counters = {{1, -1, -1, -1, -1, -1}, std::vector<bool>(6)}};
    turn.updatePlayerData.hp = 100'000;
    turn.activeSkillDuelPackageDatas.push_back({.activeSkillType = DEBUFF_MUTE_SKILL});
    follow(turn, other, own);
    turn.activeSkillDuelPackageDatas = {{.activeSkillType = INCREASE_ACTIVE_XROUND}};
    for (int i = 0; i < 4; ++i) {
        const auto answer = playDuelTurn(own, other, std::nullopt, 2);
        EXPECT_TRUE(answer.activeSkillDuelPackageDatas.empty());
        follow(answer, own, other);
        if (i == 0) follow(turn, other, own); // the other player's game counts on from 0
    }
}

TEST(DuelTurn, RecoversNothingWhileACurseRuns)
{
    constexpr int recovering = 198, curse = 87; // a card that heals in each turn, and three turns without
    DuelSide own = side({recovering}), other = side({1});
    AllDuelPackageData turn;
    turn.activeSkillDuelPackageDatas = {{.activeSkillType = CURSE_ZERORCR_XROUND, .activeSkillID = curse}};
    follow(turn, other, own);
    for (int i = 0; i < 4; ++i) {
        own.hp = other.hp = 1;
        const auto answer = playDuelTurn(own, other, std::nullopt, 2);
        EXPECT_EQ(answer.updatePlayerData.hp > 1, i == 3) << i;
        follow(answer, own, other);
    }
}

TEST(DuelTurn, ForeseesWhoWins)
{
    const DuelSide weak = side({1, 3, 5, 7, 9}), strong = side({354, 354, 354, 354, 354});
    const auto victories = [](const DuelSide& own, double ownCombos, const DuelSide& other, double otherCombos) {
        int won = 0;
        for (int i = 0; i < 100; ++i) won += forecast(own, ownCombos, other, otherCombos).won;
        return won;
    };
    EXPECT_LT(victories(weak, 3, strong, 3), 10);
    EXPECT_GT(victories(strong, 3, weak, 3), 90);
    EXPECT_GT(victories(weak, 4, weak, 2), 80) << "who finds more";
    EXPECT_NEAR(victories(strong, 3, strong, 3), 50, 25);
}

TEST(DuelTurn, UsesNoSkillOfAnEmptySlot)
{
    DuelSide own = side({1});
    own.counters = {std::vector<int>(6, 0), std::vector<bool>(6, true)}; // as the other player's game tells
    for (const auto& use : playDuelTurn(own, side({354}), std::nullopt, 1).activeSkillDuelPackageDatas)
        EXPECT_EQ(use.fromCardIndex, 0);
}

TEST(DuelTurn, RefusesWhatIsNoTurn)
{
    const auto sealed = [](const Value& package) { return toHex(EncryptManager::core().encryptObj(package)); };
    const Value::List tooSmall{Value::List(5, "fire")};
    for (const std::string& text :
         {std::string("zz"), std::string("00ff"), sealed(7), sealed(Value::Map{{"puzzleDiamondList", tooSmall}})})
        EXPECT_THROW(AllDuelPackageData::read(text), DataError) << text;
}
}
