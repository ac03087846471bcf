#pragma once

#include "battle/Done.h"
#include "rules/AllDuelPackageData.h"

/// Shows the opponent's turn in the order in which it was played: board, skills, combos, blows, heals, losses. At the
/// end both sides stand as the other device says.
class OpponentStepController : public Object {
public:
    /// Throws a DataError for a turn that can't be read, and has changed nothing then. A second turn is ignored while
    /// one still shows.
    void startTurn(std::string_view data, Done onComplete);

private:
    void skill(std::size_t next);
    void combos();
    void blow(std::size_t next);
    void heal();
    void loseLife();
    void finish();

    AllDuelPackageData _turn;
    Done _done;
    Done _shown; ///< the last step is over; the board may still change
    bool _isReplaying = false;
};
