#include "api/LevelReader.h"

#include "base/DataError.h"
#include "base/Number.h"
#include "base/Text.h"
#include "model/GameValue.h"

#include <algorithm>

namespace {
bool flag(const XmlNode& node, const char* name)
{
    return node.attribute(name) != "0";
}

/// A reward is none when nothing is said of it.
int reward(const XmlNode& node, const char* name)
{
    const auto text = node.attribute(name);
    return text.empty() ? -1 : toInt(text);
}

MonsterData readMonster(const XmlNode& node)
{
    const auto attack = node.child("attack");
    const auto skill = node.child("skill");
    return {
        .id = node.attribute("id"),
        .hp = toNumber(node.child("hp").text()),
        .defense = toNumber(node.child("defense").text()),
        .element = node.child("element").text(),
        .height = toNumber(node.attribute("height")),
        .shadow_pitch = toNumber(node.attribute("shadow_pitch")),
        .display = toInt(node.child("slot").text()),
        .attackTurn = toNumber(attack.attribute("turn")),
        .attackValue = toNumber(attack.text()),
        .skillID = skill.attribute("id"),
        .skillTurn = skill.attribute("turn"),
        .rewardCardID = reward(node.child("reward_card"), "id"),
        .rewardCoin = reward(node.child("reward_coin"), "value"),
    };
}

/// The last form of a transforming monster drops the coins of all the others, and one of their cards.
void gatherRewards(std::vector<MonsterData>& forms)
{
    auto& last = forms.back();
    last.rewardCoin = 0;
    last.rewardCardID = 0;
    for (auto form = forms.begin(); form != forms.end() - 1; ++form) {
        last.rewardCoin += std::max(0, form->rewardCoin);
        if (form->rewardCardID > 0) last.rewardCardID = form->rewardCardID;
    }
}

/// Marks the monsters that the stage's condition is about, and returns the condition that the battle plays by.
int applyCondition(int number, std::vector<MonsterData>& monsters)
{
    using namespace GameValue;
    const auto need = [&monsters](std::size_t least) {
        if (monsters.size() < least) throw DataError("a stage has too few monsters for its condition");
    };
    const auto markSecond = [&](int mark) {
        need(2);
        monsters[1].specialcondition = mark;
    };
    if (number < 0 || number >= std::ssize(DESCRIBED_CONDITIONS)) return CONDITION_NONE;
    const int condition = DESCRIBED_CONDITIONS[number];
    switch (condition) {
    case CONDITION_TRANSFORM:
        need(1);
        gatherRewards(monsters);
        break;
    case CONDITION_REVIVE_MINION: markSecond(1); break;
    case CONDITION_MINION_SHIELD: markSecond(2); break;
    case CONDITION_REVIVE_MINION_SHIELD: markSecond(3); break;
    case CONDITION_REVIVE_TWO:
        markSecond(1);
        monsters[0].specialcondition = 1;
        return CONDITION_REVIVE_MINION;
    }
    return condition;
}
}

LevelData readLevel(const XmlNode& playing)
{
    const auto level = playing.child("level");
    if (!level) throw DataError("the reply has no level");
    const auto diamond = level.child("diamond");
    LevelData data;

    data.playingid = toUint(playing.attribute("id"));
    data.serial = playing.attribute("serial");
    data.levelID = toInt(level.attribute("id"));
    data.name = level.child("name").text();
    data.backgroundID = toInt(level.child("scene").text());
    data.climate = toInt(level.attribute("climate"));
    data.survival = flag(level, "is_survival");
    data.gem_fire = flag(diamond, "fire");
    data.gem_water = flag(diamond, "water");
    data.gem_forest = flag(diamond, "forest");
    data.gem_dark = flag(diamond, "dark");
    data.gem_light = flag(diamond, "light");
    data.gem_heart = flag(diamond, "heart");
    data.rewardCards = split(level.child("reward_card").text(), ',');

    for (const auto& battle : level.child("battle_group").children("battle")) {
        auto& monsters = data.battleStage.emplace_back();
        for (const auto& monster : battle.children("monster")) monsters.push_back(readMonster(monster));
        data.battleCondition.push_back(applyCondition(toInt(battle.attribute("condition")), monsters));
    }
    return data;
}
