#include "server/ServerTest.h"

#include "model/GameCalculations.h"
#include "model/GameMetaData.h"

#include <set>

namespace {
class CardPages : public ServerTest {
protected:
    const Guest mira = player("Mira");

    OwnedCard card(int id) const
    {
        for (const auto& card : mira.cards())
            if (card.id == id) return card;
        return {};
    }

    std::string enhance(int base, std::vector<int> materials)
    {
        materials.resize(5);
        return mira.refusal("api/card/enhance", {{"mcardid", str(base)}, {"scardids", join(materials, ',')}});
    }
};
}

TEST_F(CardPages, GrowByEatingOthers)
{
    const int base = mira.give(2); // up to level 15
    const int food = mira.give(4, 2);
    mira.become([](Player& player) { player.coin = 100; });
    EXPECT_EQ(enhance(base, {food}), "");
    EXPECT_EQ(card(food).id, 0);
    EXPECT_EQ(card(base).level, 2); // 200 EXP: 100 for the first level, 100 of the 200 for the next
    EXPECT_EQ(card(base).exp, 100);
    EXPECT_EQ(mira.record().coin, 0);
    EXPECT_EQ(card(base).skillLevel, 1);

    // The same creature, or one of its line, raises the skill. So does what is made for it, from the same rank on.
    mira.become([](Player& player) { player.coin = 100'000; });
    EXPECT_EQ(enhance(base, {mira.give(2), mira.give(1), mira.give(4)}), "");
    EXPECT_EQ(card(base).skillLevel, 3);
    EXPECT_EQ(enhance(base, {mira.give(273), mira.give(274)}), "");
    EXPECT_EQ(card(base).skillLevel, 4);

    std::set<int> gains; // one in ten brings half as much again
    for (int i = 0; i < 200; ++i) {
        const int fresh = mira.give(2);
        enhance(fresh, {mira.give(2)});
        gains.insert(card(fresh).exp);
    }
    EXPECT_EQ(gains, (std::set{0, 50})); // beyond the 100 for the first level

    while (card(base).level < 15) ASSERT_EQ(enhance(base, {mira.give(30, 50), mira.give(30, 50)}), "");
    EXPECT_EQ(card(base).exp, GameCalculations::getEXPRequiredForNextLevel(15)) << "the bar stays full";
}

TEST_F(CardPages, RefuseWhatCannotBeEaten)
{
    const int base = mira.give(2);
    const int food = mira.give(4);
    const int leader = mira.cards().front().id;
    const int foreign = player("Thief").give(4);
    EXPECT_NE(enhance(base, {}), "");
    EXPECT_NE(enhance(base, {base}), "");
    EXPECT_NE(enhance(base, {food, food}), "");
    EXPECT_NE(enhance(base, {leader}), "");
    EXPECT_NE(enhance(base, {foreign}), "");
    EXPECT_NE(enhance(foreign, {food}), "");
    mira.become([](Player& player) { player.coin = 99; });
    EXPECT_NE(enhance(base, {food}), "");
    EXPECT_EQ(card(food).id, food);
}

TEST_F(CardPages, EvolveAtTheirHighestLevelWithExactlyTheRightCards)
{
    mira.become([](Player& player) { player.coin = 5000; });
    const int base = mira.give(14 - 1, 10); // needs 283 and 288, and becomes 14
    const int one = mira.give(283), other = mira.give(288);
    const auto evolve = [&](int id, const std::vector<int>& materials) {
        return mira.refusal("api/card/evolve", {{"cardid", str(id)}, {"evolvecardids", join(materials, ',')}});
    };
    EXPECT_NE(evolve(base, {one}), "");
    EXPECT_NE(evolve(base, {one, mira.give(283)}), "");
    EXPECT_NE(evolve(mira.give(13, 9), {one, other}), "") << "not grown up yet";
    EXPECT_EQ(evolve(base, {one, other}), "");
    EXPECT_EQ(card(base).dataId, 14);
    EXPECT_EQ(card(base).level, 1);
    EXPECT_EQ(mira.record().coin, 3000);
    EXPECT_NE(mira.ask("api/user/playercardsarchives").find("14"), std::string::npos);
}

TEST_F(CardPages, SellForTheirPrice)
{
    const int creature = mira.give(14, 10), treasure = mira.give(213);
    const int price = GameMetaData::getCardDataByID(213)->sellFixValue;
    EXPECT_EQ(mira.refusal("api/card/sell", {{"cardids", str(creature, ',', treasure)}}), "");
    EXPECT_EQ(mira.record().coin, 2000 + 750 + price);
    EXPECT_NE(mira.refusal("api/card/sell", {{"cardids", str(creature)}}), "");
    EXPECT_NE(mira.refusal("api/card/sell", {{"cardids", str(mira.cards().front().id)}}), "") << "the leader";

    mira.become([](Player& player) { player.coin = Player::mostOwned; });
    EXPECT_EQ(mira.xml("api/card/sell", {{"cardids", str(mira.give(213))}}).child("coin").text(), "999999999");
}

TEST_F(CardPages, LineUpWithinTheCostAndBehindALeader)
{
    const auto troop = mira.cards();
    const int dear = mira.give(340);
    const auto lineUp = [&](int first, int second) {
        return mira.refusal("api/user/managetroop", {{"cardid", str(first, ',', second, ",0,0,0")}});
    };
    EXPECT_EQ(lineUp(troop[1].id, troop[0].id), "");
    EXPECT_EQ(card(troop[1].id).troop, 0);
    EXPECT_EQ(card(troop[4].id).troop, -1);
    EXPECT_NE(lineUp(0, troop[0].id), "");
    EXPECT_NE(lineUp(troop[0].id, troop[0].id), "");
    EXPECT_NE(lineUp(troop[0].id, dear), "");

    // An evolution has made the leader too dear for the others. They may leave, but nobody may come.
    change("UPDATE card SET data = 340 WHERE id = ?", troop[1].id);
    EXPECT_EQ(lineUp(troop[1].id, 0), "");
    EXPECT_NE(lineUp(troop[1].id, troop[0].id), "");
}
