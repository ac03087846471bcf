#pragma once

#include "base/Timer.h"
#include "display/Node.h"
#include "model/BattleState.h"

/// What differs between a battle as it was saved and as it stands; empty when nothing does.
std::string difference(const BattleState& saved, const BattleState& present);

/// Watches a battle while somebody plays it. Throws what is wrong.
class BattleWatch {
public:
    /// Time has passed. When nothing on the screen has changed for 20 seconds, says what the turn waits for.
    void pass(Seconds time);

    /// The player may move; minutes without that are wrong, however much happens on the screen. When nothing is under
    /// way, what is saved must be what stands.
    void mayMove();

    /// The battle is over.
    void end() { _locked = 0s; }

private:
    std::vector<const Node*> _shown;
    std::vector<std::string> _awaited;
    Seconds _passed{}, _still{}, _locked{};
};
