#include "server/rules/Quests.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Random.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/LevelFlags.h"
#include "model/WorldMapData.h"
#include "server/rules/Friends.h"
#include "server/rules/Refusal.h"

#include <algorithm>

namespace {
constexpr int tutorialLevel = 45;
constexpr int noCompanions[] = {1, 10347}; // what the game names when nobody comes along

constexpr int firstExp = 12, lastExp = 160;   // for each point of energy
constexpr int firstCoin = 20, lastCoin = 400; // for each monster

bool isOpen(const LevelFlags& cleared, int level)
{
    const auto& campaign = stages::campaign();
    const auto place = std::ranges::find(campaign, level);
    return place == campaign.end() || std::all_of(campaign.begin(), place, [&](int id) { return cleared.cleared(id); });
}

void checkCompanion(Database& db, int player, int card)
{
    if (std::ranges::count(noCompanions, card)) return;
    if (!friends::mayComeAlong(db, player, card)) throw refusals::noSuchCard;
}

int between(int first, int last, double difficulty)
{
    return static_cast<int>(first + (last - first) * difficulty);
}

/// Decides what the monsters drop. The boss is the likeliest to have a card.
void hideRewards(std::vector<Stage>& stages, const CQuestLevelData& level)
{
    std::vector<int> cards{level.card1, level.card2, level.card3};
    std::erase(cards, 0);
    const double difficulty = stages::difficulty(level);
    for (auto& stage : stages)
        for (auto& monster : stage.monsters) {
            const bool isBoss = monster.display == 3;
            monster.rewardCoin = between(firstCoin, lastCoin, difficulty) * (isBoss ? 3 : 1);
            if (chance::unit() < (isBoss ? 0.7 : 0.08)) monster.rewardCard = cards[chance::below(cards.size())];
        }
    // The last form of a monster that transforms drops the coins of all before it, and one card.
    for (auto& stage : stages) {
        if (stage.condition != 4) continue;
        auto& forms = stage.monsters;
        forms.back().rewardCoin = 0;
        for (auto& form : forms)
            if (&form != &forms.front()) form.rewardCard = 0;
    }
}

struct Found {
    const CSeriesData* series;
    const CEpisodeData* episode;
};

std::optional<Found> whereabouts(int level)
{
    for (const CEpisodeData& episode : WorldMapData::EpisodeData)
        for (const int id : episode.list)
            if (const auto* series = WorldMapData::SeriesData.find(id); std::ranges::count(series->list, level))
                return Found{series, &episode};
    return {};
}

bool allCleared(const LevelFlags& cleared, const CSeriesData& series)
{
    return std::ranges::all_of(series.list, [&](int level) { return cleared.cleared(level); });
}

bool allCleared(const LevelFlags& cleared, const CEpisodeData& episode)
{
    return std::ranges::all_of(episode.list,
                               [&](int id) { return allCleared(cleared, *WorldMapData::SeriesData.find(id)); });
}

ClearReward take(Player& player, ClearReward reward)
{
    player.gainExp(reward.exp);
    player.gems += reward.gems;
    player.coin += reward.coin;
    player.energyBottle += reward.energyBottle;
    player.lifeBottle += reward.lifeBottle;
    return reward;
}

/// Marks a level as cleared. The first time may end a series or an episode.
void clear(Player& player, Victory& victory)
{
    const auto place = whereabouts(victory.level->questID);
    if (!place) return;
    victory.series = place->series->name;
    victory.episode = place->episode->name;
    LevelFlags cleared(player.cleared);
    if (cleared.cleared(victory.level->questID)) return;
    cleared.set(victory.level->questID);
    player.cleared = cleared.text();
    const int stars = place->series->hardLevel;
    if (!allCleared(cleared, *place->series)) return;
    victory.seriesCleared = take(player, {.exp = 50 * stars, .gems = 1, .coin = 500 * stars});
    if (!allCleared(cleared, *place->episode)) return;
    victory.episodeCleared =
        take(player, {.exp = 250 * stars, .gems = 5, .coin = 2500 * stars, .energyBottle = 1, .lifeBottle = 1});
}
}

namespace quests {

Battle begin(Database& db, Player& player, int level, int companionCard)
{
    const auto* quest = stages::find(level);
    const LevelFlags cleared(player.cleared);
    if (!quest || !isOpen(cleared, level)) throw refusals::levelLocked;
    checkCompanion(db, player.id, companionCard);
    // The first battle starts by itself until it is won, so it is free until then.
    if (level != tutorialLevel || cleared.cleared(level)) player.payEnergy(quest->energy);

    Battle battle{.serial = toHex(secureRandom(16)), .level = quest, .stages = stages::of(*quest)};
    hideRewards(battle.stages, *quest);
    int coin = 0;
    std::vector<int> cards;
    for (const auto& stage : battle.stages)
        for (const auto& monster : stage.monsters) {
            coin += monster.rewardCoin;
            if (monster.rewardCard) cards.push_back(monster.rewardCard);
        }
    const int exp = quest->energy * between(firstExp, lastExp, stages::difficulty(*quest));
    db.run("INSERT INTO battle (serial, player, level, exp, coin, cards, time) VALUES (?, ?, ?, ?, ?, ?, ?)",
           battle.serial, player.id, level, exp, coin, join(cards, ','), wallClock::seconds());
    battle.id = db.insertedId();
    return battle;
}

Victory finish(Database& db, Player& player, const std::string& serial, const Feat& feat)
{
    const auto found = db.row<int, int, int, int, std::string, bool>(
        "SELECT id, level, exp, coin, cards, won FROM battle WHERE serial = ? AND player = ?", serial, player.id);
    if (!found) throw refusals::noSuchBattle;
    const auto& [id, level, exp, coin, cards, won] = *found;
    Victory victory{.level = stages::find(level), .exp = exp, .coin = coin};
    if (won) {
        if (const auto place = whereabouts(level))
            victory.series = place->series->name, victory.episode = place->episode->name;
        return victory;
    }
    db.run("UPDATE battle SET won = 1 WHERE id = ?", id);
    player.gainExp(exp);
    player.coin += coin;
    if (!cards.empty())
        for (const auto& card : split(cards, ',')) victory.cards.push_back(cards::give(db, player.id, std::stoi(card)));
    clear(player, victory);
    ++player.battles;
    player.mostCombo = std::max(player.mostCombo, feat.mostCombo);
    player.mostAttack = std::max(player.mostAttack, feat.mostAttack);
    player.mostHeal = std::max(player.mostHeal, feat.mostHeal);
    return victory;
}

void revive(Database& db, Player& player, int battle)
{
    const auto level =
        db.value<int>("SELECT level FROM battle WHERE id = ? AND player = ? AND NOT won", battle, player.id);
    if (level == 0) throw refusals::noSuchBattle;
    if (stages::find(level)->survival) throw refusals::noRevival;
    if (player.lifeBottle == 0) throw refusals::noBottle;
    --player.lifeBottle;
}
}
