#include "model/GameCalculations.h"

#include "base/Number.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {
// All curves rise with a power of the level and count in steps of 50.
int curve(int level, double power, double factor = 1)
{
    return toInt(std::ceil(std::pow(level * (50.0 / 49), power) * factor) * 50);
}

constexpr int highestCardLevel = 99;
constexpr std::array evolveCosts{0, 1000, 2000, 5000, 10000, 20000, 30000, 50000, 100000, 200000};
}

namespace GameCalculations {

int getEXPRequiredForNextLevel(int currentLevel)
{
    return currentLevel == highestCardLevel ? 0 : curve(currentLevel, 1.65);
}

int getAccomExp(int level)
{
    int exp = 0;
    for (int reached = 1; reached < std::min(level, highestCardLevel); ++reached)
        exp += getEXPRequiredForNextLevel(reached);
    return exp;
}

int getPlayerEXPRequiredForNextLevel(int currentLevel)
{
    return curve(currentLevel, 1.65, 0.5);
}

int getActiveSkillRoundBySkillLevel(int skillLevel, int maxSkillRound)
{
    return toInt(maxSkillRound - std::floor(maxSkillRound * (skillLevel - 1.0) / 18));
}

int getEnchantEXPGainByCardLevel(int currentLevel)
{
    return curve(currentLevel, 1.65);
}

int getEnchantCostByCardLevel(int currentLevel)
{
    return toInt(currentLevel * 100.0);
}

int getSellPriceByCardLevel(int currentLevel)
{
    return curve(currentLevel, 1.145);
}

int getEvolveCardCostByStarLevel(int currentStarLevel)
{
    const bool evolves = currentStarLevel > 0 && currentStarLevel < static_cast<int>(evolveCosts.size());
    return evolves ? evolveCosts[currentStarLevel] : 0;
}

int getPlayerEnergyByLevel(int currentLevel)
{
    return toInt(20 + std::ceil((currentLevel - 1.0) / 2));
}

int getPlayerCostByLevel(int currentLevel)
{
    if (currentLevel <= 100) return toInt(10 + std::ceil((currentLevel - 2.0) / 2) * 2);
    if (currentLevel <= 150) return 108 + (currentLevel - 99) / 2 * 4;
    return toInt(208 + std::floor((currentLevel - 149.0) / 2) * 6);
}
}
