#include "server/rules/Stages.h"

#include "model/Elements.h"
#include "model/GameMetaData.h"
#include "model/TableReader.h"
#include "model/Tables.h"
#include "model/WorldMapData.h"
#include "server/rules/Cards.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace {
// How the campaign rises: from the first level to the last, life and force grow by these factors, each level by the
// same share. A troop of beginners strikes for about 1500 in a turn and stands about 1300 itself.
constexpr double firstHP = 450, growthOfHP = 45;
constexpr double firstAttack = 60, growthOfAttack = 24;
constexpr double bossHP = 4.2, bossAttack = 1.6;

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
    Place{29, dark, light, 6},    Place{30, light, dark, 0},    Place{31, dark, fire, 6},
    Place{32, fire, light, 0},    Place{33, forest, light, 3},  Place{36, dark, forest, 0},
    Place{37, forest, dark, 3},   Place{38, fire, water, 10},   Place{39, forest, fire, 11},
    Place{41, light, water, 10},  Place{43, fire, dark, 12},    Place{45, fire, dark, 12},
    Place{46, fire, dark, 4},     Place{48, dark, light, 2},    Place{49, dark, water, 2},
    Place{51, forest, water, 10}, Place{52, fire, dark, 9},     Place{55, dark, fire, 1},
    Place{56, fire, light, 12},   Place{62, light, water, 10},  Place{63, dark, forest, 7},
    Place{65, fire, light, 1},    Place{68, light, forest, 11}, Place{71, dark, light, 0},
    Place{72, dark, water, 6},    Place{73, water, light, 10},  Place{75, forest, light, 11},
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

/// Skills that monsters cast, from the gentle to the fierce. None may fell a healthy player at once.
constexpr std::array skills{135, 129, 169, 132, 43,  143, 107, 146, 133, 34,  136, 190,
                            191, 141, 51,  45,  156, 30,  87,  118, 168, 214, 142, 157};

/// Skills that make a monster safe for a turn or two. With a boss's life they would have no end.
constexpr std::array servantSkills{31, 182};
constexpr int servantSkillTurn = 8;

double power(double first, double growth, double difficulty)
{
    return first * std::pow(growth, difficulty);
}

/// Builds the fights of one level.
class Builder {
public:
    explicit Builder(const CQuestLevelData& level) :
        _level(level), _place(placeOf(level.backgroundID)), _difficulty(stages::difficulty(level)),
        _chance(static_cast<unsigned>(level.questID))
    {
    }

    std::vector<Stage> build()
    {
        std::vector<Stage> built;
        for (int index = 0; index < _level.numfight; ++index) built.push_back(stage(index));
        return built;
    }

private:
    int below(int limit) { return static_cast<int>(_chance() % static_cast<unsigned>(limit)); }

    Stage stage(int index)
    {
        const bool isLast = index + 1 == _level.numfight;
        Stage stage{.condition = isLast ? 0 : condition(index)};
        const int least = stage.condition >= 4 ? 2 : 1;
        const int count = isLast ? 1 + below(2) : std::max(least, 1 + below(3));
        for (int i = 0; i < count; ++i) {
            const bool isBoss = isLast && i == 0;
            stage.monsters.push_back(isBoss ? boss() : monster(creature(false)));
            strengthen(stage.monsters.back(), isBoss, count, 0.8 + 0.4 * index / _level.numfight);
        }
        // Now and then somebody who is alone comes close.
        if (count == 1 && !isLast && index % 2 == 1) stage.monsters.front().display = 4;
        // Who revives or guards the others stands out.
        if (stage.condition >= 5 && stage.condition <= 7) stage.monsters[1].display = 2;
        return stage;
    }

    /// From the second land on, one fight in the middle of every fourth level has a rule of its own.
    int condition(int index)
    {
        const bool isSpecial = _difficulty > 0.15 && index == _level.numfight / 2 && _level.questID % 4 == 0;
        return isSpecial && !_level.survival ? 1 + _level.questID / 4 % 9 : 0;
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
        const int turn = 2 + below(2);
        return {
            .picture = figure.picture, .element = figure.element, .attackTurn = turn, .height = 1.5 + 0.1 * below(8)};
    }

    Monster boss()
    {
        auto figure = creature(true);
        const auto isNative = [this](const Figure& lord) { return lord.element == _place.element; };
        if (endsSeries())
            for (auto lord = std::ranges::find_if(overlords, isNative); lord != overlords.end();
                 lord = std::find_if(lord + 1, overlords.end(), isNative))
                if (figure = *lord; below(2)) break;
        auto monster = this->monster(figure);
        monster.display = 3;
        monster.height = 3;
        return monster;
    }

    bool endsSeries() const
    {
        return std::ranges::any_of(WorldMapData::SeriesData,
                                   [this](const CSeriesData& series) { return series.list.back() == _level.questID; });
    }

    /// Alone a monster is stronger than one of many.
    void strengthen(Monster& monster, bool isBoss, int count, double share)
    {
        const double crowd = isBoss ? 1 : 2.0 / (count + 1);
        monster.hp = static_cast<int>(power(firstHP, growthOfHP, _difficulty) * share * (isBoss ? bossHP : crowd));
        monster.attack = static_cast<int>(power(firstAttack, growthOfAttack, _difficulty) * share * monster.attackTurn /
                                          2 * (isBoss ? bossAttack : crowd));
        monster.defense = isBoss ? static_cast<int>(15 * _difficulty) : 0;
        if (_difficulty < 0.03 || !(isBoss || below(3) == 0)) return;
        const int fiercest = static_cast<int>(_difficulty * (skills.size() - 3)) + 3;
        monster.skill = skills[std::max(0, fiercest - 1 - below(5))];
        monster.skillTurn = 3 + below(4);
        if (isBoss || _difficulty < 0.6 || below(4)) return;
        monster.skill = servantSkills[below(servantSkills.size())];
        monster.skillTurn = servantSkillTurn;
    }

    const CQuestLevelData& _level;
    const Place& _place;
    const double _difficulty;
    std::minstd_rand _chance;
};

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
    constexpr int highestStar = 6;
    const auto& order = campaign();
    const auto found = std::ranges::find(order, level.questID);
    const double last = static_cast<double>(order.size()) - 1;
    const double place = found == order.end() ? last * (level.hardLevel - 1) / highestStar : found - order.begin();
    return (place + placesOfStar * (level.hardLevel - 1)) / (last + placesOfStar * (highestStar - 1));
}

std::vector<Stage> of(const CQuestLevelData& level)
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

const std::vector<CQuestLevelData>& events()
{
    static const auto events = [] {
        std::vector<CQuestLevelData> levels;
        for (TableReader row(tables::quest_events); row.next();) {
            const int id = row.number();
            levels.push_back({
                .name = row.text(),
                .questID = id,
                .backgroundID = row.number(),
                .hardLevel = row.number(),
                .energy = row.number(),
                .numfight = row.number(),
                .card1 = row.number(),
                .card2 = row.number(),
                .card3 = row.number(),
            });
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
