#pragma once

#include "api/DuelTurnAPI.h"
#include "base/Signal.h"
#include "base/Timer.h"
#include "battle/duel/OpponentStepController.h"

/// The way to the other player during a duel: posts the player's turns, asks for the opponent's, and keeps the time.
class DuelGameViewController : public Object {
public:
    void initialize();
    void destroy() override;

    /// The battle can be seen: the first turn begins.
    void begin();

    void startTime(); ///< the player's turn begins
    void stopTime();
    bool isPlayersTurn() const { return _isPlayersTurn; }

    Signal<> signalTimeOver; ///< the player's time has run out; what a skill still does ends before the turn

    /// Sends the finished turn.
    void endPlayerTurnAPI();

    /// Leaves the duel to the other player, whoever moves.
    void giveUp();

private:
    void syncEnergy();
    void timeOver();
    void forceEndTurn();
    void startEnemyTime();

    void poll();
    void posted(const DuelTurnAPI& reply);
    void polled();
    void replay(std::function<void()> then);
    void tellTurn(const DuelTurnAPI& reply);
    void end(bool isWon);
    void leaveWith(const std::string& message);
    void halt();

    double _bonus = 0; ///< seconds that the troop adds to a turn
    Ref<DuelTurnAPI> _poll, _post;
    Ref<OpponentStepController> _opponent = make<OpponentStepController>();
    TimerId _clock = 0, _nextPoll = 0, _nextAlive = 0;
    bool _isPlayersTurn = false;
    bool _isOver = false;
};
