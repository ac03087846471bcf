#include "rules/DuelTurn.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Random.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"

#include <gmock/gmock.h>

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
    EXPECT_GE(turn.combo, 3);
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
        own.hp = turn.updatePlayerData.hp;
        own.counters = turn.updatePlayerData.counters;
        other.hp = turn.updateOpponentData.hp;
        board = turn.puzzleDiamondList;
        std::swap(own, other);
    }
    EXPECT_LT(turns, 60);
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
