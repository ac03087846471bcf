#include "server/operations/Operations.h"

#include "base/DataError.h"
#include "model/EncryptManager.h"
#include "model/GameValue.h"
#include "server/rules/Calendar.h"
#include "server/rules/Duels.h"
#include "server/rules/Friends.h"
#include "server/rules/Quests.h"
#include "server/rules/Refusal.h"

namespace {
Element monster(const Monster& monster)
{
    return Element("monster",
                   {{"id", monster.picture}, {"height", monster.height}, {"shadow_pitch", monster.shadowPitch}},
                   {
                       Element("slot", monster.display),
                       Element("hp", monster.hp),
                       Element("defense", monster.defense),
                       Element("element", monster.element),
                       Element("attack", monster.attack).attribute("turn", monster.attackTurn),
                       Element("skill", {{"id", monster.skill}, {"turn", monster.skillTurn}}),
                       Element("reward_card", {{"id", monster.rewardCard}}),
                       Element("reward_coin", {{"value", monster.rewardCoin}}),
                   });
}

std::string dropCards(const CQuestLevelData& level)
{
    std::vector<int> cards{level.card1, level.card2, level.card3};
    std::erase(cards, 0);
    return join(cards, ',');
}

Element describe(const Battle& battle)
{
    const auto& level = *battle.level;
    const auto& conditions = GameValue::DESCRIBED_CONDITIONS;
    Element group("battle_group");
    for (const auto& stage : battle.stages) {
        Element fight("battle", {{"condition", std::ranges::find(conditions, stage.condition) - conditions.begin()}});
        for (const auto& each : stage.monsters) fight.add(monster(each));
        group.add(std::move(fight));
    }
    return Element("level",
                   {{"id", level.questID},
                    {"climate", stages::climate(level.backgroundID)},
                    {"is_survival", level.survival ? 1 : 0}},
                   {
                       Element("name", level.name),
                       Element("scene", level.backgroundID),
                       Element("diamond", {{"fire", level.gem_fire ? 1 : 0},
                                           {"water", level.gem_water ? 1 : 0},
                                           {"forest", level.gem_forest ? 1 : 0},
                                           {"dark", level.gem_dark ? 1 : 0},
                                           {"light", level.gem_light ? 1 : 0},
                                           {"heart", level.gem_heart ? 1 : 0}}),
                       std::move(group),
                       Element("reward_card", dropCards(level)),
                   });
}

/// A series or an episode that this victory has cleared has a second element, with the reward.
void addCleared(Element& reply, std::string_view kind, const std::string& name,
                const std::optional<ClearReward>& reward)
{
    Element title(kind, name);
    if (reward) title.attribute("clear", "true");
    reply.add(std::move(title));
    if (!reward) return;
    Element content(kind, {},
                    {
                        Element("exp", reward->exp),
                        Element("gems", reward->gems),
                        Element("coin", reward->coin),
                        Element("energybottle", reward->energyBottle),
                        Element("lifebottle", reward->lifeBottle),
                    });
    for (const auto& card : reward->cards) content.add(userCard(card));
    reply.add(std::move(content));
}

/// The game's report of a level, which anybody with the game could have written.
Value readReport(const Request& request)
{
    constexpr std::size_t longestReport = 8192;
    try {
        return EncryptManager::core().decryptUTF(request.text("data", longestReport));
    }
    catch (const DataError&) {
        throw refusals::otherKey;
    }
}
}

Element userCard(const OwnedCard& card)
{
    return Element("usercard", {{"id", card.id},
                                {"carddataid", card.dataId},
                                {"level", card.level},
                                {"skilllevel", card.skillLevel},
                                {"exp", card.exp}});
}

Element startLevel(Call& call)
{
    const auto battle =
        quests::begin(call.db, call.player, call.request.number("levelid"), call.request.number("followercardid"));
    return Element("reply", {},
                   {
                       Element("player_energy", call.player.energy()),
                       Element("player_energytime", call.player.energyTime()),
                       Element("playing", {{"id", battle.id}, {"serial", battle.serial}}, {describe(battle)}),
                   });
}

Element finishLevel(Call& call)
{
    const auto report = readReport(call.request);
    const auto serial = report["serial"].toText();
    const bool isTimeless = call.house.setup.stepped || call.player.status == UserStatus::GM;
    if (!isTimeless) quests::findTime(call.db, call.player, serial);
    const auto victory = quests::finish(call.db, call.player, serial,
                                        {.mostCombo = report["mostcombo"].toInt(),
                                         .mostAttack = report["mostattack"].toInt(),
                                         .mostHeal = report["mostheal"].toInt()});
    Element cards("reward_card");
    for (const auto& card : victory.cards) cards.add(userCard(card));
    Element reply("reply", {},
                  {
                      Element("level", victory.level->name).attribute("id", victory.level->questID),
                      Element("exp", victory.exp),
                      Element("coin", victory.coin),
                      std::move(cards),
                  });
    addCleared(reply, "series", victory.series, victory.seriesCleared);
    addCleared(reply, "episode", victory.episode, victory.episodeCleared);
    return reply.add(updatePlayer(call.player));
}

Element useLifeBottle(Call& call)
{
    quests::revive(call.db, call.player, call.request.number("playingid"));
    return Element("reply", {}, {Element("lifebottle", call.player.lifeBottle)});
}

Element useEnergyBottle(Call& call)
{
    auto& player = call.player;
    if (player.energyBottle == 0) throw refusals::noBottle;
    --player.energyBottle;
    player.changeEnergy(player.maxEnergy());
    return Element("reply", {},
                   {
                       Element("energy", player.energy()),
                       Element("energytime", player.energyTime()),
                       Element("energybottle", player.energyBottle),
                   });
}

Element fightingPartner(Call& call)
{
    Element reply("reply");
    for (const auto& [player, card, isFriend] : friends::companions(call.db, call.player))
        reply.add(Element("player", {{"id", player.id}, {"element", player.element}, {"fragment", 1}, {"fbuid", ""}},
                          {
                              Element("name", player.name),
                              Element("level", player.level),
                              Element("is_friend", isFriend ? 1 : 0),
                              Element("worldranking", duels::worldRank(call.db, player)),
                              Element("card", {{"id", card.dataId},
                                               {"level", card.level},
                                               {"skilllevel", card.skillLevel},
                                               {"player_card_id", card.id}}),
                          }));
    return reply;
}

Value events(Call&)
{
    Value::List levels;
    for (const auto& level : stages::events()) {
        if (!level.isOn(calendar::today())) continue;
        levels.push_back(Value::Map{
            {"name", level.name},
            {"id", level.questID},
            {"scene", level.backgroundID},
            {"star", level.hardLevel},
            {"energy", level.energy},
            {"fight", level.numfight},
            {"is_survival", level.survival ? 1 : 0},
            {"had_diamond_fire", level.gem_fire ? 1 : 0},
            {"had_diamond_water", level.gem_water ? 1 : 0},
            {"had_diamond_forest", level.gem_forest ? 1 : 0},
            {"had_diamond_dark", level.gem_dark ? 1 : 0},
            {"had_diamond_light", level.gem_light ? 1 : 0},
            {"had_diamond_heart", level.gem_heart ? 1 : 0},
            {"dropcards", dropCards(level)},
        });
    }
    return levels;
}
