#pragma once

#include "model/CQuestLevelData.h"

#include <string>
#include <vector>

/// A monster as a level's description tells it to the game.
struct Monster {
    int picture = 0; ///< monster/<picture>.png
    std::string_view element;
    int hp = 0;
    int defense = 0; ///< per cent of each hit that it absorbs
    int attack = 0;
    int attackTurn = 1; ///< it strikes every so many turns
    int skill = 0;      ///< an active skill, 0 for none
    int skillTurn = 0;
    int display = 1; ///< 1 normal, 2 enlarged, 3 boss, 4 close-up
    double height = 2;
    double shadowPitch = 0; ///< how high it floats
    int rewardCard = 0;
    int rewardCoin = 0;
};

/// One fight of a level.
struct Fight {
    int condition = 0; ///< its rule, one of GameValue
    std::vector<Monster> monsters;
};

/// What a level measures up to and what it gives; it rises through the campaign as data/quest_strength.tsv has it.
struct Strength {
    double life = 0;  ///< what a troop that has come this far fells with a good move
    double force = 0; ///< the life of such a troop
    double exp = 0;   ///< for each point of energy
    double coin = 0;  ///< for each monster
};

/// Cards for who clears a series.
struct Prize {
    int card = 0;
    int count = 0;
};

namespace stages {
/// How hard a level is: 0 for the first of the campaign, 1 for the last. An event level counts by its stars.
double difficulty(const CQuestLevelData& level);

Strength strength(const CQuestLevelData& level);
Prize prize(int series);

/// The fights of a level, always the same for the same level. The last one is against a boss.
std::vector<Fight> of(const CQuestLevelData& level);

/// The weather over a scene, as the game numbers it.
int climate(int scene);

/// The levels of the campaign in the order in which they are played.
const std::vector<int>& campaign();

/// A level outside the campaign, open to everybody: on every day, or on one of the week.
struct Event : CQuestLevelData {
    int weekday = 0; ///< 1 for Monday to 7 for Sunday; 0 for every day
    bool isOn(int day) const;
};
const std::vector<Event>& events();

/// A level of the campaign or an event; none for any other id.
const CQuestLevelData* find(int level);
}
