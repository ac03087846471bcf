#pragma once

#include <vector>

/// The values that several skills give to one number, and how they become one: see PassiveSkillStackType.
class StackArchive {
public:
    void addPower(double value, bool isLeader, int stackType) { _plus.add(value, isLeader, stackType); }
    void addPercent(double value, bool isLeader, int stackType) { _percent.add(value, isLeader, stackType); }

    double getPower() const { return _plus.total(); }
    double getPercent() const { return _percent.total(); }

    double getIncreaseValuePercentAndPower(double value, double morePercent = 0) const;
    double getDecreaseValuePercentAndPower(double value) const; ///< at least 0

private:
    struct Values {
        void add(double value, bool isLeader, int stackType);
        double total() const;

        int stackType = -1; ///< the first value's
        std::vector<double> passives, leaders;
    };
    Values _plus, _percent;
};
