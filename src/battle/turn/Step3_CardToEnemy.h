#pragma once

#include "battle/turn/BaseStep.h"

/// The blows: card after card strikes; then the troop's poison works, and what heals at the end of a turn.
class Step3_CardToEnemy : public BaseStep {
public:
    using BaseStep::BaseStep;
    void start();

private:
    void strike(std::size_t card);
    void lostLifeEnemy();
    void skillRegenerateHealAndRCR();

    std::vector<std::vector<AttackOpponentData>> _blows; ///< for each card that attacks
};
