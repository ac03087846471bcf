#include "server/rules/Quests.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Random.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/GameMetaData.h"
#include "model/GameValue.h"
#include "model/LevelFlags.h"
#include "model/WorldMapData.h"
#include "rules/ComputeUtil.h"
#include "rules/PuzzleSetting.h"
#include "server/rules/Calendar.h"
#include "server/rules/Friends.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <limits>
#include <random>

namespace {
using Luck = std::minstd_rand;

constexpr int tutorialLevel = 45;

// A fight that is over with its first skill takes more than five seconds, since monsters appear and vanish; the way in
// and the fanfare at the end take eight. Somewhat less is asked for.
constexpr int shortestBattle = 5, shortestFight = 4; // seconds

constexpr int noCompanions[] = {1, 10347}; // cards of no player: nobody's, and the tavern's for a partner without one

/// An event may be begun for another day by who still sees it in the list.
bool isOpen(const LevelFlags& cleared, int level)
{
    const auto event = std::ranges::find(stages::events(), level, &stages::Event::questID);
    if (event != stages::events().end()) return event->isOn(calendar::today()) || event->isOn(calendar::today() - 1);
    const auto& campaign = stages::campaign();
    const auto place = std::ranges::find(campaign, level);
    return std::all_of(campaign.begin(), place, [&](int id) { return cleared.cleared(id); });
}

void checkCompanion(Database& db, int player, int card)
{
    if (std::ranges::count(noCompanions, card)) return;
    if (!friends::mayComeAlong(db, player, card)) throw refusals::noSuchCard;
}

/// One of a level's cards. Each star more is half as likely.
int drop(const CQuestLevelData& level, Luck& luck)
{
    std::vector<int> cards{level.card1, level.card2, level.card3};
    std::erase(cards, 0);
    const auto star = [](int card) { return GameMetaData::getCardDataByID(card)->star; };
    const int lowest = star(std::ranges::min(cards, {}, star));
    while (true)
        if (const int card = cards[luck() % cards.size()]; luck() % (1U << (star(card) - lowest)) == 0) return card;
}

/// The cards that a battle has brought, as far as the player still has them.
std::vector<OwnedCard> brought(Database& db, int player, const std::string& ids)
{
    auto owned = cards::of(db, player);
    const auto known = split(ids, ',');
    std::erase_if(owned, [&known](const OwnedCard& card) { return !std::ranges::count(known, str(card.id)); });
    return owned;
}

/// Decides what the monsters drop. The boss always has a card, the others now and then.
void hideRewards(std::vector<Fight>& stages, const CQuestLevelData& level, Luck luck)
{
    constexpr unsigned oneIn = 10;
    const int coin = static_cast<int>(stages::strength(level).coin);
    for (auto& stage : stages)
        for (auto& monster : stage.monsters) {
            const bool isBoss = monster.display == 3;
            monster.rewardCoin = coin * (isBoss ? 3 : 1);
            if (isBoss || luck() % oneIn == 0) monster.rewardCard = drop(level, luck);
        }
    // The last form of a monster that transforms drops the coins of all before it, and one card.
    for (auto& stage : stages) {
        if (stage.condition != GameValue::CONDITION_TRANSFORM) continue;
        auto& forms = stage.monsters;
        forms.back().rewardCoin = 0;
        for (auto& form : forms)
            if (&form != &forms.front()) form.rewardCard = 0;
    }
}

/// As much of what a game tells as the best troop could do on the luckiest board.
Feat believable(const Feat& told)
{
    static const int strongest = [] {
        int life = 0;
        for (const CardData& card : GameMetaData::cardDataByID())
            life = std::max(life, card.baseHP() + card.grownHP.over(card.maxLevel() - 1));
        return 100 * life; // with all that skills and large matches add
    }();
    const int combo = std::clamp(told.mostCombo, 0, PuzzleSetting::NUM_COLUMN * PuzzleSetting::NUM_ROW);
    const int power = ComputeUtil::combuteAttackByCombo(strongest, combo);
    return {combo, std::clamp(told.mostAttack, 0, power), std::clamp(told.mostHeal, 0, power)};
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

ClearReward take(Database& db, Player& player, ClearReward reward, const Prize& prize = {})
{
    for (int i = 0; i < prize.count; ++i) reward.cards.push_back(cards::give(db, player.id, prize.card));
    player.gainExp(reward.exp);
    Player::earn(player.gems, reward.gems);
    Player::earn(player.coin, reward.coin);
    Player::earn(player.energyBottle, reward.energyBottle);
    Player::earn(player.lifeBottle, reward.lifeBottle);
    return reward;
}

/// Whether a player is in this level already. The battle becomes that one, with its name.
bool isBegun(Database& db, int player, Battle& battle)
{
    const auto begun = db.row<int, std::string>(
        "SELECT id, serial FROM battle WHERE player = ? AND level = ? AND NOT won", player, battle.level->questID);
    if (begun) std::tie(battle.id, battle.serial) = *begun;
    return begun.has_value();
}

/// Marks a level as cleared. The first time may end a series or an episode.
void clear(Database& db, Player& player, Victory& victory)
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
    victory.seriesCleared =
        take(db, player, {.exp = 50 * stars, .gems = 1, .coin = 500 * stars}, stages::prize(place->series->seriesID));
    if (!allCleared(cleared, *place->episode)) return;
    victory.episodeCleared =
        take(db, player, {.exp = 250 * stars, .gems = 5, .coin = 2500 * stars, .energyBottle = 1, .lifeBottle = 1});
}
}

namespace quests {

Battle begin(Database& db, Player& player, int level, int companionCard)
{
    const auto* quest = stages::find(level);
    const LevelFlags cleared(player.cleared);
    if (!quest || !isOpen(cleared, level)) throw refusals::levelLocked;
    if (cards::count(db, player.id) > player.bagSlot) throw refusals::bagFull; // as the game has it
    checkCompanion(db, player.id, companionCard);
    // The first battle starts by itself until it is won, so it is free until then.
    const bool isFirst = level == tutorialLevel && !cleared.cleared(level);
    if (!isFirst) player.payEnergy(quest->energy);

    Battle battle{.serial = toHex(secureRandom(16)), .level = quest, .stages = stages::of(*quest)};
    hideRewards(battle.stages, *quest, Luck(isFirst ? player.id : chance::below(std::numeric_limits<int>::max())));
    if (isFirst && isBegun(db, player.id, battle)) return battle;
    int coin = 0;
    std::vector<int> cards;
    for (const auto& stage : battle.stages)
        for (const auto& monster : stage.monsters) {
            coin += monster.rewardCoin;
            if (monster.rewardCard) cards.push_back(monster.rewardCard);
        }
    const int exp = static_cast<int>(quest->energy * stages::strength(*quest).exp);
    // An interrupted battle may go on until hundreds have begun after it. To keep them all could fill the disk.
    constexpr int mostBegun = 300, mostForgotten = 10;
    db.run("DELETE FROM battle WHERE id IN "
           "(SELECT id FROM battle WHERE player = ? AND NOT won ORDER BY time DESC LIMIT ? OFFSET ?)",
           player.id, mostForgotten, mostBegun);
    db.run("INSERT INTO battle (serial, player, level, exp, coin, cards, time) VALUES (?, ?, ?, ?, ?, ?, ?)",
           battle.serial, player.id, level, exp, coin, join(cards, ','), wallClock::seconds());
    battle.id = db.insertedId();
    return battle;
}

void findTime(Database& db, Player& player, const std::string& serial)
{
    const auto found = db.row<int, std::int64_t>(
        "SELECT level, time FROM battle WHERE serial = ? AND player = ? AND NOT won", serial, player.id);
    if (!found) return; // finish() says what is to be said
    const auto [level, begun] = *found;
    const auto now = wallClock::seconds();
    if (begun > now) return; // the clock was set back
    const auto end =
        std::max(begun, player.foughtUntil) + shortestBattle + shortestFight * stages::find(level)->numfight;
    if (end > now) throw refusals::tooFast;
    player.foughtUntil = end;
}

Victory finish(Database& db, Player& player, const std::string& serial, const Feat& told)
{
    const auto found = db.row<int, int, int, int, std::string, bool>(
        "SELECT id, level, exp, coin, cards, won FROM battle WHERE serial = ? AND player = ?", serial, player.id);
    if (!found) throw refusals::noSuchBattle;
    const auto& [id, level, exp, coin, cards, won] = *found;
    Victory victory{.level = stages::find(level), .exp = exp, .coin = coin};
    if (won) {
        if (const auto place = whereabouts(level))
            victory.series = place->series->name, victory.episode = place->episode->name;
        victory.cards = brought(db, player.id, cards);
        return victory;
    }
    player.gainExp(exp);
    Player::earn(player.coin, coin);
    std::vector<int> given;
    if (!cards.empty())
        for (const auto& card : split(cards, ','))
            given.push_back(victory.cards.emplace_back(cards::give(db, player.id, std::stoi(card))).id);
    db.run("UPDATE battle SET won = 1, cards = ? WHERE id = ?", join(given, ','), id);
    clear(db, player, victory);
    ++player.battles;
    const auto feat = believable(told);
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
