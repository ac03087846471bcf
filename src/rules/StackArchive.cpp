#include "rules/StackArchive.h"

#include "base/Trace.h"
#include "model/PassiveSkillType.h"

#include <algorithm>
#include <numeric>

void StackArchive::Values::add(double value, bool isLeader, int type)
{
    if (stackType == -1) stackType = type;
    if (stackType != type) trace("StackType all must be the same type !!!");
    if (value != 0) (isLeader ? leaders : passives).push_back(value);
}

double StackArchive::Values::total() const
{
    const auto sum = [](const auto& values) { return std::accumulate(values.begin(), values.end(), 0.0); };
    const auto most = [](const auto& values) { return values.empty() ? 0 : std::ranges::max(values); };
    auto all = passives;
    all.insert(all.end(), leaders.begin(), leaders.end());
    if (all.empty()) return 0;
    switch (stackType) {
    case PassiveSkillStackType::NONE_MIN: return std::ranges::min(all);
    case PassiveSkillStackType::STACK_ALL: return sum(all);
    case PassiveSkillStackType::STACK_LEADER: return std::max(0.0, most(passives)) + sum(leaders);
    case PassiveSkillStackType::STACK_ELEMENT: return std::max(0.0, most(all));
    default: return most(all);
    }
}

double StackArchive::getIncreaseValuePercentAndPower(double value, double morePercent) const
{
    return value + value * (getPercent() + morePercent) / 100 + getPower();
}

double StackArchive::getDecreaseValuePercentAndPower(double value) const
{
    return std::max(0.0, value * (100 - getPercent()) / 100 - getPower());
}
