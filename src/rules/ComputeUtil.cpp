#include "rules/ComputeUtil.h"

#include "base/Number.h"
#include "model/Elements.h"

#include <cmath>

using namespace Elements;

double ComputeUtil::computeAttackEachCombo(double attack, int cells)
{
    return cells < 3 ? 0 : attack * std::pow(1.2, cells - 3);
}

std::int32_t ComputeUtil::combuteAttackByCombo(std::int32_t base, int combo)
{
    return toInt(std::pow(1.2, combo - 1) * base);
}

bool ComputeUtil::checkLoseWay(std::string_view from, std::string_view to)
{
    return (from == FIRE && to == FOREST) || (from == FOREST && to == WATER) || (from == WATER && to == FIRE) ||
           (from == LIGHT && to == DARK) || (from == DARK && to == LIGHT);
}

bool ComputeUtil::checkWinWay(std::string_view from, std::string_view to)
{
    return (from == FOREST && to == FIRE) || (from == WATER && to == FOREST) || (from == FIRE && to == WATER);
}

double ComputeUtil::addPlayerAttack(double attack, std::string_view userElement)
{
    return userElement == FIRE ? attack * 1.1 : attack;
}

double ComputeUtil::addPlayerMaxHP(double hp, std::string_view userElement)
{
    return userElement == WATER ? hp * 1.1 : hp;
}

double ComputeUtil::addPlayerRcr(double rcr, std::string_view userElement)
{
    return userElement == FOREST ? rcr * 1.3 : rcr;
}
