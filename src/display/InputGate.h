#pragma once

#include <algorithm>
#include <string>
#include <vector>

/// Lets touches begin only while nobody holds it shut.
///
/// A transition, a sheet on its way, each open alert, the spinner and a freeze hold it under names of their own, and
/// each lifts only its own hold. A touch under way goes on to its end whatever happens to the gate.
class InputGate {
public:
    void hold(const std::string& holder)
    {
        if (!holds(holder)) _holders.push_back(holder);
    }
    void lift(const std::string& holder) { std::erase(_holders, holder); }
    bool holds(const std::string& holder) const
    {
        return std::find(_holders.begin(), _holders.end(), holder) != _holders.end();
    }
    bool open() const { return _holders.empty(); }
    const std::vector<std::string>& holders() const { return _holders; }

private:
    std::vector<std::string> _holders;
};
