#include "api/LevelReader.h"
#include "base/DataError.h"
#include "base/Text.h"
#include "model/GameValue.h"

#include <gtest/gtest.h>

namespace {
LevelData read(std::string_view level)
{
    return readLevel(parseXml(str("<playing id='4000000000' serial='s1'>", level, "</playing>")));
}

LevelData readStage(int condition, std::string_view monsters)
{
    return read(
        str("<level><battle_group><battle condition='", condition, "'>", monsters, "</battle></battle_group></level>"));
}

TEST(LevelDescription, IsReadWhole)
{
    const auto level =
        read(R"(<level id="45" climate="3" is_survival="0"><name>Begin the journey</name><scene>51</scene>
        <diamond fire="1" water="1" heart="0"/><battle_group><battle condition="0"><monster id="7" height="2.5" shadow_pitch="0">
        <hp>300</hp><defense>10</defense><element>fire</element><slot>1</slot><attack turn="3">40</attack>
        <skill id="12" turn="5"/><reward_card id="391"/><reward_coin value=""/></monster></battle><battle/></battle_group>
        <reward_card>391,7</reward_card></level>)");
    EXPECT_EQ(level.playingid, 4000000000u);
    EXPECT_EQ(level.serial, "s1");
    EXPECT_EQ(level.levelID, 45);
    EXPECT_EQ(level.backgroundID, 51);
    EXPECT_FALSE(level.survival);
    EXPECT_TRUE(level.gem_dark) << "what isn't said is allowed";
    EXPECT_FALSE(level.gem_heart);
    EXPECT_EQ(level.battleCondition, (std::vector{0, 0}));
    EXPECT_EQ(level.rewardCards, (std::vector<std::string>{"391", "7"}));
    const auto& monster = level.battleStage[0][0];
    EXPECT_EQ(monster.height, 2.5);
    EXPECT_EQ(monster.attackTurn, 3);
    EXPECT_EQ(monster.attackValue, 40);
    EXPECT_EQ(monster.skillTurn, "5");
    EXPECT_EQ(monster.rewardCardID, 391);
    EXPECT_EQ(monster.rewardCoin, -1);
}

TEST(LevelDescription, AConditionMarksItsMonsters)
{
    struct Case {
        int sent, condition, first, second;
    };
    for (const auto& [sent, condition, first, second] : {Case{3, 3, 0, 0},
                                                         {5, 5, 0, 1},
                                                         {6, 6, 0, 2},
                                                         {7, 7, 0, 3},
                                                         {8, 5, 1, 1},
                                                         {9, 8, 0, 0},
                                                         {int(GameValue::DESCRIBED_CONDITIONS.size()), 0, 0, 0},
                                                         {-1, 0, 0, 0}})
    {
        const auto level = readStage(sent, "<monster/><monster/>");
        EXPECT_EQ(level.battleCondition[0], condition) << sent;
        EXPECT_EQ(level.battleStage[0][0].specialcondition, first) << sent;
        EXPECT_EQ(level.battleStage[0][1].specialcondition, second) << sent;
    }
}

TEST(LevelDescription, TheLastFormDropsTheRewardsOfTheOthers)
{
    const auto reward = [](int coin, int card) {
        return str("<monster><reward_card id='", card, "'/><reward_coin value='", coin, "'/></monster>");
    };
    const auto level = readStage(4, reward(100, 7) + "<monster/>" + reward(50, 9));
    EXPECT_EQ(level.battleStage[0][2].rewardCoin, 100);
    EXPECT_EQ(level.battleStage[0][2].rewardCardID, 7);
    const auto alone = readStage(4, reward(50, 9));
    EXPECT_EQ(alone.battleStage[0][0].rewardCoin, 0);
    EXPECT_EQ(alone.battleStage[0][0].rewardCardID, 0);
}

TEST(LevelDescription, WithoutWhatItNeedsItIsRefused)
{
    EXPECT_THROW(read(""), DataError);
    EXPECT_THROW(readStage(4, ""), DataError);
    EXPECT_THROW(readStage(8, "<monster/>"), DataError);
}
}
