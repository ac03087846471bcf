#include "server/rules/Stages.h"

#include "model/Elements.h"
#include "model/GameMetaData.h"
#include "model/GameValue.h"
#include "model/TableReader.h"
#include "model/Tables.h"
#include "model/WorldMapData.h"
#include "server/rules/Calendar.h"
#include "server/rules/Cards.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace {
/// A level leads up to a boss, a series to its last one, and the level before that shows what is coming.
struct BossKind {
    double life;        ///< in good moves of an even troop
    double force;       ///< in shares of such a troop's life, for each turn
    double gathers = 1; ///< how much of it a turn of waiting adds
};
constexpr BossKind ordinaryBoss{1.7, 0.5, 0.6};
constexpr BossKind hastyBoss{1.4, 0.5, 0.6}; // after a fight that took its time
constexpr BossKind squire{0.3, 0.06};        // beside a boss, whose blow is enough
constexpr double brawl = 0.15;               // the force of all others
constexpr double onslaught = 0.5;            // the most that they take when all strike in the same turn

/// The battles in which the guide still explains. Their monsters strike with a share of the strength.
constexpr std::array lessons{0.17, 0.5, 0.75, 0.8};

constexpr std::array crowds{0.5, 0.3, 0.22}; // the life of one of one, two or three monsters, in good moves

constexpr int highestStar = 6;
constexpr int placesOfStar = 3; // a level with one star more is as hard as one so many places later

struct Place {
    int scene;
    std::string_view element, otherElement; ///< of the creatures that live there
    int climate;
};

constexpr auto fire = Elements::FIRE, water = Elements::WATER, forest = Elements::FOREST, light = Elements::LIGHT,
               dark = Elements::DARK;

constexpr std::array places{
    Place{1, forest, light, 10},  Place{2, water, dark, 5},     Place{3, light, forest, 3},
    Place{5, fire, light, 4},     Place{6, water, light, 2},    Place{7, dark, fire, 0},
    Place{11, light, dark, 0},    Place{12, dark, water, 6},    Place{13, fire, dark, 4},
    Place{16, light, dark, 0},    Place{17, light, fire, 10},   Place{19, forest, dark, 7},
    Place{21, forest, dark, 3},   Place{22, forest, fire, 10},  Place{24, light, fire, 9},
    Place{25, light, forest, 11}, Place{27, light, water, 10},  Place{28, water, dark, 2},
    Place{29, dark, light, 6},    Place{30, light, dark, 0},    Place{31, fire, dark, 6},
    Place{32, fire, light, 0},    Place{33, forest, light, 3},  Place{36, dark, fire, 0},
    Place{37, forest, dark, 3},   Place{38, fire, water, 10},   Place{39, forest, fire, 11},
    Place{41, light, water, 10},  Place{43, fire, dark, 12},    Place{45, fire, dark, 12},
    Place{46, fire, dark, 4},     Place{48, dark, fire, 2},     Place{49, dark, water, 2},
    Place{51, forest, water, 10}, Place{52, fire, dark, 9},     Place{55, dark, fire, 1},
    Place{56, fire, light, 12},   Place{62, light, water, 10},  Place{63, forest, dark, 7},
    Place{65, fire, light, 1},    Place{68, light, forest, 11}, Place{71, dark, fire, 0},
    Place{72, fire, dark, 6},     Place{73, water, light, 10},  Place{75, forest, light, 11},
    Place{77, fire, dark, 5},     Place{78, forest, light, 10}, Place{80, forest, water, 7},
    Place{81, water, forest, 11}, Place{82, light, forest, 10}, Place{83, water, dark, 5},
    Place{84, light, dark, 0},    Place{85, water, light, 8},   Place{86, forest, light, 10},
    Place{95, light, dark, 3},
};

const Place& placeOf(int scene)
{
    const auto place = std::ranges::find(places, scene, &Place::scene);
    return place == places.end() ? places.front() : *place;
}

struct Figure {
    int picture;
    std::string_view element;
};

/// Monsters that nobody can collect. They end a series.
constexpr std::array overlords{
    Figure{330, forest}, Figure{372, light}, Figure{373, forest}, Figure{374, fire},
    Figure{405, dark},   Figure{406, water}, Figure{407, forest}, Figure{408, light},
    Figure{409, light},  Figure{410, water}, Figure{411, fire},   Figure{412, dark},
    Figure{413, forest}, Figure{414, water}, Figure{415, dark},   Figure{416, dark},
};

/// Skills that monsters cast, from the gentle to the fierce. 135 comes twice, since its blow grows with the monster's.
/// Only in a boss's fight may a turn with them fell a healthy troop.
constexpr std::array skills{135, 129, 169, 132, 43,  143, 107, 146, 133, 34,  135, 190,
                            191, 141, 51,  45,  156, 30,  87,  118, 168, 214, 142, 157};

/// Too much for a boss: to hold the player for three turns would leave little else of a long fight, and another blow on
/// top of one that gathered strength would fell a healthy troop.
constexpr std::array notForBosses{45, 135};

/// While these last, nothing heals, or blows are far harder or hardly hurt. A boss leaves time in between.
constexpr std::array lastingSkills{30, 34, 43, 51, 87, 143, 169};
constexpr int lastingSkillTurn = 8;

/// From the middle of the campaign on, last bosses take about half of whatever life a troop has. So they endanger who
/// heals and strikes best, too, and still fell nobody with it.
constexpr std::array harvests{145, 110, 177, 211};
constexpr int harvestTurn = 3;

/// Skills that make a monster safe for a turn or two. With a boss's life they would have no end.
constexpr std::array servantSkills{31, 182};
constexpr int servantSkillTurn = 8;

/// A row of data/quest_strength.tsv.
struct Rise {
    int series = 0;
    double place = 0; ///< of its first level in the campaign
    Strength strength;
    BossKind herald, overlord;
    Prize prize;
};

std::vector<Rise> readRises()
{
    std::vector<Rise> rises;
    for (TableReader row(tables::quest_strength); row.next();) {
        Rise rise{.series = row.number()};
        for (double Strength::*value : {&Strength::life, &Strength::force, &Strength::exp, &Strength::coin})
            rise.strength.*value = row.number();
        rise.herald = {4.5, row.number() / 100.0};
        rise.overlord = {double(row.number()), row.number() / 100.0};
        rise.prize = {row.number(), row.number()};
        const int first = WorldMapData::SeriesData.find(rise.series)->list.front();
        rise.place = static_cast<double>(std::ranges::find(stages::campaign(), first) - stages::campaign().begin());
        rises.push_back(rise);
    }
    return rises;
}

const std::vector<Rise>& rises()
{
    static const auto rises = readRises();
    return rises;
}

const Rise& riseOf(int series)
{
    return *std::ranges::find(rises(), series, &Rise::series);
}

/// Builds the fights of one level.
class Builder {
public:
    explicit Builder(const CQuestLevelData& level) :
        _level(level), _place(placeOf(level.backgroundID)), _difficulty(stages::difficulty(level)),
        _strength(stages::strength(level)), _chance(static_cast<unsigned>(level.questID))
    {
    }

    std::vector<Fight> build()
    {
        std::vector<Fight> built;
        for (int index = 0; index < _level.numfight; ++index) built.push_back(stage(index));
        return built;
    }

private:
    int below(int limit) { return static_cast<int>(_chance() % static_cast<unsigned>(limit)); }

    Fight stage(int index)
    {
        const bool isLast = index + 1 == _level.numfight;
        Fight stage{.condition = isLast ? GameValue::CONDITION_NONE : condition(index)};
        const int least = stage.condition >= GameValue::CONDITION_TRANSFORM ? 2 : 1; // the others need no company
        const int count = isLast ? 1 + below(2) : std::max(least, 1 + below(3));
        for (int i = 0; i < count; ++i) {
            const bool isBoss = isLast && i == 0;
            stage.monsters.push_back(isBoss ? boss() : monster(creature(false)));
            const double rise = 0.85 + 0.3 * index / _level.numfight;
            if (isBoss)
                strengthen(stage.monsters.back(), bossKind(), 1);
            else
                strengthen(stage.monsters.back(), isLast ? squire : BossKind{crowds[count - 1], brawl}, rise);
            if (isBoss || below(3) == 0) teach(stage.monsters.back(), isBoss);
        }
        // Now and then somebody who is alone comes close.
        if (count == 1 && !isLast && index % 2 == 1) stage.monsters.front().display = 4;
        switch (stage.condition) {
        case GameValue::CONDITION_REVIVE_MINION:
        case GameValue::CONDITION_MINION_SHIELD:
        case GameValue::CONDITION_REVIVE_MINION_SHIELD:
            stage.monsters[1].display = 2; // who raises the others or hides behind them stands out
            [[fallthrough]];
        case GameValue::CONDITION_REVIVE_TWO:
            for (auto& monster : stage.monsters) giveTime(monster);
        }
        if (!isLast) holdBack(stage.monsters);
        return stage;
    }

    /// From the end of the first land on, one fight in the middle of every fourth level has a rule of its own. Not on
    /// the way to a last boss, who is trouble enough.
    bool hasRule() const
    {
        return _difficulty > 0.15 && _level.questID % 4 == 0 && !_level.survival && levelsToCome() > 0;
    }
    int condition(int index) const
    {
        using namespace GameValue;
        if (!hasRule() || index != _level.numfight / 2) return CONDITION_NONE;
        return DESCRIBED_CONDITIONS[1 + _level.questID / 4 % (DESCRIBED_CONDITIONS.size() - 1)];
    }

    /// Somebody who lives here and fits the level, or whom it can give away.
    Figure creature(bool isRare)
    {
        const int star = std::min(10, 1 + static_cast<int>(_difficulty * 7) + (isRare ? 2 : 0));
        std::vector<Figure> gifts;
        for (const int card : {_level.card1, _level.card2, _level.card3})
            if (const auto* data = GameMetaData::getCardDataByID(card); data && isCreature(*data))
                if (data->star >= star - 1) gifts.push_back({data->monsterID, data->element});
        if (!gifts.empty() && below(isRare ? 2 : 4) == 0) return gifts[below(static_cast<int>(gifts.size()))];

        const auto element = below(3) ? _place.element : _place.otherElement;
        std::vector<Figure> fitting;
        for (const CardData& card : GameMetaData::cardDataByID())
            if (isCreature(card) && card.element == element && std::abs(card.star - star) <= 1)
                fitting.push_back({card.monsterID, card.element});
        return fitting[below(static_cast<int>(fitting.size()))];
    }

    Monster monster(const Figure& figure)
    {
        const int turn = 1 + below(3);
        return {
            .picture = figure.picture, .element = figure.element, .attackTurn = turn, .height = 1.5 + 0.1 * below(8)};
    }

    Monster boss()
    {
        auto figure = creature(true);
        const auto isNative = [this](const Figure& lord) { return lord.element == _place.element; };
        if (levelsToCome() == 0)
            for (auto lord = std::ranges::find_if(overlords, isNative); lord != overlords.end();
                 lord = std::find_if(lord + 1, overlords.end(), isNative))
                if (figure = *lord; below(2)) break;
        auto monster = this->monster(figure);
        monster.attackTurn = turnsToStrike();
        monster.display = 3;
        monster.height = 3;
        return monster;
    }

    /// The last bosses of the campaign gather strength for three turns, so that even who heals well has to be ready.
    /// From others such a blow would fell a troop.
    int turnsToStrike()
    {
        if (levelsToCome() == 0 && _difficulty > 0.7) return 3;
        return levelsToCome() == 1 ? 1 : 1 + below(2);
    }

    /// The series that the level belongs to; none for an event.
    static const CSeriesData* seriesOf(const CQuestLevelData& level)
    {
        for (const CSeriesData& series : WorldMapData::SeriesData)
            if (std::ranges::count(series.list, level.questID) > 0) return &series;
        return nullptr;
    }

    /// How many levels of the series follow; none after its last boss. An event counts as one in the middle.
    std::ptrdiff_t levelsToCome() const
    {
        if (!_series) return 2;
        return _series->list.end() - std::ranges::find(_series->list, _level.questID) - 1;
    }

    /// Which of the campaign's battles this is, from 0.
    std::size_t lesson() const
    {
        return std::ranges::find(stages::campaign(), _level.questID) - stages::campaign().begin();
    }

    BossKind bossKind() const
    {
        if (levelsToCome() > 1) return hasRule() ? hastyBoss : ordinaryBoss;
        const Rise& rise = riseOf(_series->seriesID);
        return levelsToCome() == 1 ? rise.herald : rise.overlord;
    }

    void strengthen(Monster& monster, const BossKind& kind, double share) const
    {
        const double calm = _level.gem_heart ? 1 : 0.6; // nothing heals there
        monster.hp = static_cast<int>(_strength.life * kind.life * share * calm);
        if (lesson() == 0) monster.attackTurn = 1; // it is over soon, and blows are a part of what is explained
        const double force = _strength.force * (lesson() < lessons.size() ? lessons[lesson()] : 1);
        const double turns = 1 + kind.gathers * (monster.attackTurn - 1);
        monster.attack = static_cast<int>(force * kind.force * share * turns * calm);
        monster.defense = kind.life > 1 ? static_cast<int>(15 * _difficulty) : 0;
    }

    /// Sooner or later all who wait a turn or two strike at once. A troop in good health has to outlive that, too.
    void holdBack(std::vector<Monster>& crowd) const
    {
        double together = 0;
        for (const auto& monster : crowd) together += monster.attack;
        const double most = onslaught * _strength.force;
        if (together > most)
            for (auto& monster : crowd) monster.attack = static_cast<int>(monster.attack * most / together);
    }

    /// Who raises the dead does so in place of a blow. With one each turn a fight would have no end.
    static void giveTime(Monster& monster)
    {
        constexpr int turn = 4;
        monster.attack = monster.attack / monster.attackTurn * turn;
        monster.attackTurn = turn;
    }

    void teach(Monster& monster, bool isBoss)
    {
        if (_difficulty < 0.03) return;
        if (isBoss && levelsToCome() == 0 && _difficulty > 0.5) {
            monster.skill = harvests[below(harvests.size())];
            monster.skillTurn = _level.gem_heart ? harvestTurn : 2 * harvestTurn; // without hearts nothing heals
            return;
        }
        const int fiercest = static_cast<int>(_difficulty * (skills.size() - 3)) + 3;
        do monster.skill = skills[std::max(0, fiercest - 1 - below(5))];
        while (isBoss && std::ranges::count(notForBosses, monster.skill) > 0);
        monster.skillTurn = (isBoss ? 4 : 3) + below(4);
        if (isBoss && std::ranges::count(lastingSkills, monster.skill) > 0) monster.skillTurn = lastingSkillTurn;
        if (isBoss || _difficulty < 0.6 || below(4)) return;
        monster.skill = servantSkills[below(servantSkills.size())];
        monster.skillTurn = servantSkillTurn;
    }

    const CQuestLevelData& _level;
    const CSeriesData* const _series = seriesOf(_level);
    const Place& _place;
    const double _difficulty;
    const Strength _strength;
    std::minstd_rand _chance;
};

/// Where a level stands in the campaign. An event level stands by its stars.
double placeIn(const CQuestLevelData& level)
{
    const auto& order = stages::campaign();
    const auto found = std::ranges::find(order, level.questID);
    if (found != order.end()) return static_cast<double>(found - order.begin());
    return static_cast<double>(order.size() - 1) * (level.hardLevel - 1) / highestStar;
}

std::vector<int> playOrder()
{
    std::vector<int> order;
    for (const int episode : WorldMapData::EraData.front().list)
        for (const int series : WorldMapData::EpisodeData.find(episode)->list)
            for (const int level : WorldMapData::SeriesData.find(series)->list) order.push_back(level);
    return order;
}
}

namespace stages {

double difficulty(const CQuestLevelData& level)
{
    const double last = static_cast<double>(campaign().size()) - 1;
    return (placeIn(level) + placesOfStar * (level.hardLevel - 1)) / (last + placesOfStar * (highestStar - 1));
}

// From one series to the next, each level rises by the same share.
Strength strength(const CQuestLevelData& level)
{
    const double place = placeIn(level);
    const auto next = std::ranges::upper_bound(rises(), place, {}, &Rise::place);
    const auto& from = next[-1];
    if (next == rises().end()) return from.strength;
    const double way = (place - from.place) / (next->place - from.place);
    Strength strength;
    for (double Strength::*value : {&Strength::life, &Strength::force, &Strength::exp, &Strength::coin})
        strength.*value = from.strength.*value * std::pow(next->strength.*value / from.strength.*value, way);
    return strength;
}

Prize prize(int series)
{
    return riseOf(series).prize;
}

std::vector<Fight> of(const CQuestLevelData& level)
{
    return Builder(level).build();
}

int climate(int scene)
{
    return placeOf(scene).climate;
}

const std::vector<int>& campaign()
{
    static const auto order = playOrder();
    return order;
}

bool Event::isOn(int day) const
{
    return weekday == 0 || (day + calendar::mondayShift) % calendar::daysOfWeek + 1 == weekday;
}

const std::vector<Event>& events()
{
    static const auto events = [] {
        std::vector<Event> levels;
        for (TableReader row(tables::quest_events); row.next();) {
            const int id = row.number();
            CQuestLevelData level{
                .name = row.text(),
                .questID = id,
                .backgroundID = row.number(),
                .hardLevel = row.number(),
                .energy = row.number(),
                .numfight = row.number(),
                .card1 = row.number(),
                .card2 = row.number(),
                .card3 = row.number(),
            };
            levels.push_back({std::move(level), row.number()});
        }
        return levels;
    }();
    return events;
}

const CQuestLevelData* find(int level)
{
    if (const auto* quest = WorldMapData::LevelData.find(level)) return quest;
    const auto event = std::ranges::find(events(), level, &CQuestLevelData::questID);
    return event == events().end() ? nullptr : &*event;
}
}
