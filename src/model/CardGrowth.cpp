#include "model/CardGrowth.h"

#include "model/GameCalculations.h"

#include <algorithm>

CardGrowth::Progress CardGrowth::grow(const CardData& card, Progress from, int exp)
{
    auto [level, gathered] = from;
    const int highest = card.maxLevel();
    gathered += exp;
    int need = GameCalculations::getEXPRequiredForNextLevel(level);
    while (level < highest && gathered >= need) {
        gathered -= need;
        need = GameCalculations::getEXPRequiredForNextLevel(++level);
    }
    return {level, level < highest ? gathered : need};
}

int CardGrowth::sureSkillLevels(const CardData& card, const CardData& material)
{
    const bool isForSkills = material.cardDataID >= 273 && material.cardDataID <= 282;
    if (isForSkills) return material.star >= card.star;
    if (material.cardDataID == card.cardDataID) return 1;
    return static_cast<int>(std::ranges::count(card.parentCardIDs, material.cardDataID));
}
