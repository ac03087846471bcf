#pragma once

#include "base/Object.h"
#include "model/Masked.h"
#include "model/Skill.h"

#include <algorithm>

/// An active skill that charges, and that may run as a buff or curse after its use.
class SkillCountdown : public Object {
public:
    const ActiveSkill* activeSkill = nullptr; ///< none for a card or monster without one
    std::string element;                      ///< the owner's
    int activeSkillRound = 0;                 ///< turns to charge
    int aliveActiveRound = -1;                ///< turns that it still runs; -1 while it doesn't

    /// Turns until it is charged, from 0 to activeSkillRound. Only the first countdown may be longer.
    int remainTurn() const { return _remainTurn(); }
    void remainTurn(int value) { _remainTurn = std::clamp(value, 0, std::max(activeSkillRound, remainTurn())); }
    void startTurn(int rounds) { _remainTurn = std::max(0, rounds); }

    int skillType() const { return activeSkill ? activeSkill->skillType() : -1; }

    void decreaseTurnAlive()
    {
        if (aliveActiveRound >= 0) --aliveActiveRound;
    }

    /// A turn has passed.
    virtual void decreaseTurnCountDown() { _remainTurn = std::max(0, remainTurn() - 1); }

    void resetTurn() { remainTurn(activeSkillRound); }

private:
    Masked<6'143> _remainTurn;
};
