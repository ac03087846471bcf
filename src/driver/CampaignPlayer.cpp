#include "driver/CampaignPlayer.h"

#include "api/EventsAPI.h"
#include "api/FightingPartner.h"
#include "api/GiftListAPI.h"
#include "api/GiftRedeemAPI.h"
#include "api/PlayerInfoAPI.h"
#include "api/StartLevel.h"
#include "api/SummonAPI.h"
#include "api/SyncEnergyAPI.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "driver/Screen.h"
#include "menu/quests/PartnerList.h"
#include "model/ApplicationCommands.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/Module.h"
#include "model/QuestBitFlag.h"
#include "model/TutorialProgressStore.h"
#include "model/WorldMapData.h"

#include <iomanip>
#include <iostream>
#include <stdexcept>

namespace {
constexpr int mostTries = 30;
constexpr int triesUnchanged = 5; ///< before somebody who leaves the cards as they are lets them grow
constexpr int mostTurns = 80;     ///< before the player leaves a battle that has no end
constexpr Seconds thinking = 3s;  ///< before each move, while the clock of the stepped program stands
constexpr Seconds choosing = 20s; ///< level, companion and troop
constexpr int nobodysCard = 1;    ///< stands for no companion
constexpr int trainingLevel = 1002;
constexpr int trainingsOfSeries = 3;

UserData& player()
{
    return *UserData::getInstance();
}

std::string percent(double share)
{
    return str(std::lround(100 * share), " %");
}
}

CampaignPlayer::Habits CampaignPlayer::Habits::named(int combos, std::string_view name)
{
    Habits habits{.combos = combos};
    if (name == "unchanged")
        habits.growsCards = false;
    else if (name == "tribeless")
        habits.mindsTribes = false;
    else if (name == "alone")
        habits.takesHelp = false;
    else if (!name.empty())
        throw std::runtime_error(str("nobody plays ", name));
    return habits;
}

CampaignPlayer::CampaignPlayer(Application& application, const Habits& habits, const Step& step, AskServer askServer) :
    _application(application), _habits(habits), _askServer(std::move(askServer)), _step([this, step](Seconds time) {
        step(time);
        _played += time;
        _untold += time;
    }),
    _requests(_step), _cards(_requests)
{
}

void CampaignPlayer::play(int levels)
{
    TutorialProgressStore::skipByLevel(99);
    std::cout << "  level                            tries turns life energy  min  lv    coins attack   life  troop\n";
    std::vector<Level> played;
    for (const int episode : WorldMapData::EraData.front().list)
        for (const int series : WorldMapData::EpisodeData.find(episode)->list)
            for (const int id : WorldMapData::SeriesData.find(series)->list) {
                if (QuestBitFlag::CheckBit(std::uint32_t(id)) || std::ssize(played) == levels) continue;
                if (!played.empty() && !played.back().last.won) continue;
                played.push_back(conquer(*WorldMapData::LevelData.find(id)));
                played.back().isBoss = WorldMapData::SeriesData.find(series)->list.back() == id;
                print(played.back());
                if (played.back().isBoss)
                    for (int i = 0; i < trainingsOfSeries; ++i) train();
            }
    sumUp(played);
}

CampaignPlayer::Level CampaignPlayer::conquer(const CQuestLevelData& quest)
{
    Level level{.quest = &quest};
    const int energy = _energy, moves = _moves;
    const Seconds played = _played;
    std::string boss; // its element, once it has been met
    while (level.tries < mostTries && !level.last.won) {
        _growsCards = _habits.growsCards || level.tries >= triesUnchanged;
        level.hadToGrow = _growsCards && !_habits.growsCards;
        level.last = fight(quest, boss, level.tries);
        boss = GameInitialData::levelData->battleStage.back().front().element;
        if (++level.tries == 1) level.first = level.last;
        if (!level.last.won) train();
    }
    level.energy = _energy - energy;
    level.minutes = (_played - played + (_moves - moves) * thinking).count() / 60;
    return level;
}

CampaignPlayer::Attempt CampaignPlayer::fight(const CQuestLevelData& quest, std::string_view boss, int lost)
{
    summon();
    _cards.tend({.boss = _habits.mindsTribes ? boss : "", .lost = lost, .grows = _growsCards});
    payFor(quest);
    _played += choosing;
    while (agree()) {
    } // a gift for the new day, say

    const Troop& troop = player().troop();
    const auto companion = _habits.takesHelp ? chooseCompanion() : nullptr;
    GameInitialData::battleDeck.initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4], companion);
    const auto strength = CardKeeper::strength(troop, companion);
    _requests.send(make<StartLevel>(quest, companion ? companion->userCardID : nobodysCard));
    make<ChangeModuleCommand>(Module::MODULE_GAME)->exec();

    const auto result = BattlePlayer(_application, _habits.combos, _step, _habits.takesHelp).play(mostTurns);
    _moves += result.turns;
    if (result.won)
        takeReward();
    else {
        make<ChangeModuleCommand>(Module::MODULE_SETTING, Value(Module::PAGE_WORLD))->exec();
        _step(3s);
    }
    return {result.won, result.turns, result.lowestLife, strength};
}

/// Taps the topmost OK, if there is one that can be touched.
bool CampaignPlayer::agree()
{
    const Screen screen;
    const auto* ok = screen.find("OK");
    if (!ok || !ok->node->stage()->gate().open()) return false;
    const Point place{(ok->area.x + ok->area.width / 2) * Screen::scale(),
                      (ok->area.y + ok->area.height / 2) * Screen::scale()};
    _application.touch(Touch::began, place);
    _step(0.05s);
    _application.touch(Touch::ended, place);
    _step(1s);
    return true;
}

void CampaignPlayer::takeReward()
{
    for (Seconds waited{}; waited < 90s; waited += 0.5s) {
        _step(0.5s);
        if (agree()) return;
    }
    throw std::runtime_error("The result of the battle has no end");
}

/// Plays for cards: in turn for what the troop lacks to evolve, if a level has it, and for something to feed it with.
void CampaignPlayer::train()
{
    const auto events = _requests.send(make<EventsAPI>());
    std::vector<const CQuestLevelData*> open;
    for (const auto& level : WorldMapData::LevelData)
        if (QuestBitFlag::CheckBit(std::uint32_t(level.questID))) open.push_back(&level);
    for (const auto& event : events->eventDatas)
        if (event.hardLevel <= hardestStars()) open.push_back(&event);

    const auto missing = ++_trainings % 2 ? CardKeeper::missingMaterials() : std::vector<int>();
    for (const int material : missing) {
        const CQuestLevelData* best = nullptr;
        for (const auto* level : open)
            if (std::ranges::count(std::array{level->card1, level->card2, level->card3}, material) > 0 &&
                (!best || level->energy < best->energy))
                best = level;
        if (best) {
            fight(*best);
            return;
        }
    }
    if (const auto* event = events->eventDataByLevelID(trainingLevel)) fight(*event);
}

/// Of the levels that the player has cleared.
int CampaignPlayer::hardestStars()
{
    int stars = 1;
    for (const auto& level : WorldMapData::LevelData)
        if (QuestBitFlag::CheckBit(std::uint32_t(level.questID))) stars = std::max(stars, level.hardLevel);
    return stars;
}

void CampaignPlayer::payFor(const CQuestLevelData& quest)
{
    _askServer(str("trial?forward=", std::lround(_untold.count())));
    _untold = 0s;
    _requests.send(make<SyncEnergyAPI>());
    if (player().energy() < quest.energy)
        rest((player().maxEnergy() - player().energy()) * GameMetaData::ENERGYSEC * 1s);
    const int day = int((_played + _slept) / 24h);
    if (_day != day || _energy == 0) beginDay();
    _day = day;
    _energy += quest.energy;
}

void CampaignPlayer::rest(Seconds time)
{
    _askServer(str("trial?forward=", std::lround(time.count())));
    wallClock::advance(std::lround(time.count() * 1000));
    _slept += time;
    _requests.send(make<SyncEnergyAPI>());
}

/// What a new day brings to everybody.
void CampaignPlayer::beginDay()
{
    _requests.send(make<PlayerInfoAPI>(true));
    const auto box = _requests.send(make<GiftListAPI>()); // held, since frames pass in between
    for (const auto& gift : box->giftDatas) _requests.send(make<GiftRedeemAPI>(gift.giftid));
    _requests.refusal(make<SummonAPI>("summon_low"));
}

/// Some gems stay for room in the bag.
void CampaignPlayer::summon()
{
    constexpr int price = 5, reserve = 2;
    while (player().gems() >= price + reserve)
        if (_requests.refusal(make<SummonAPI>("summon_5_gems"))) return;
}

/// The strongest of those who would come along.
Ref<UserCard> CampaignPlayer::chooseCompanion() const
{
    const auto partners = PartnerList::rested(_requests.send(make<FightingPartner>())->partners);
    const auto best = std::ranges::max_element(
        partners, std::less(), [](const FightingPartnerData& partner) { return CardKeeper::worth(*partner.card); });
    if (best == partners.end()) throw std::runtime_error("Nobody comes along");
    PartnerList::battleBegun(*best);
    return best->card;
}

void CampaignPlayer::print(const Level& level)
{
    std::string troop;
    for (const auto& card : player().troop())
        if (card) troop += str(' ', card->cardDataID(), '/', card->level);
    std::cout << (level.isBoss ? "* " : "  ") << std::left << std::setw(4) << level.quest->questID << std::setw(30)
              << level.quest->name << std::right << std::setw(4) << level.tries << std::setw(6) << level.first.turns
              << std::setw(5) << std::lround(100 * level.first.lowestLife) << std::setw(7) << level.energy << std::fixed
              << std::setprecision(1) << std::setw(6) << level.minutes << std::setw(5) << player().level()
              << std::setw(9) << player().coin() << std::setw(7) << level.first.troop.attack << std::setw(7)
              << level.first.troop.life << ' ' << troop << (level.hadToGrow ? "  grew" : "")
              << (level.last.won ? "" : "  given up") << std::endl;
}

void CampaignPlayer::sumUp(const std::vector<Level>& levels) const
{
    if (levels.empty()) return;
    const auto share = [&](auto matches) {
        return double(std::ranges::count_if(levels, matches)) / double(levels.size());
    };
    const auto turns = [&](bool ofBosses) {
        std::vector<int> all;
        for (const auto& level : levels)
            if (level.isBoss == ofBosses && level.first.won) all.push_back(level.first.turns);
        std::ranges::sort(all);
        return all.empty()
                   ? std::string("none")
                   : str(all[all.size() / 10], " to ", all[all.size() * 9 / 10], ", mostly ", all[all.size() / 2]);
    };
    std::cout << levels.size() << " levels; " << percent(share([](const Level& level) { return level.first.won; }))
              << " won at the first try, "
              << percent(share([](const Level& level) { return level.first.lowestLife < 0.5; })) << " in danger";
    if (!_habits.growsCards)
        std::cout << ", " << std::ranges::count_if(levels, &Level::hadToGrow) << " only after cards had grown";
    std::cout << "; turns " << turns(false) << ", against last bosses " << turns(true) << "; " << _energy << " energy, "
              << std::lround((_played + _moves * thinking) / 1h) << " hours of play within "
              << std::lround((_played + _slept) / 24h) << " days" << std::endl;
}
