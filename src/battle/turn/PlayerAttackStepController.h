#pragma once

#include "battle/turn/EnemyStepController.h"
#include "battle/turn/Step1_PuzzleToCard.h"

/// Leads through a turn: what the board reports becomes totals on the cards, then blows, heals and the monsters'
/// answer.
class PlayerAttackStepController : public Object {
public:
    /// A move has ended. Then comes each combo of the cascade, and at last endCombo(), also when nothing lined up.
    void startTurn();
    void markMoreOrEqual5() { _gameModel.playerAttackData.isMoreOrEqual5 = true; }
    void combo(const BoomDiamonds& cells, const std::string& element, Point point);
    void endCombo();

    /// The player is held by a curse: the turn passes without a move.
    void skipTurn();
    bool skipsTurn() const { return _skipsTurn; } ///< such a turn comes next

    void destroy() override;

private:
    void completePuzzleToCard();
    void completeCountCombo();
    void endTurn();
    void checkKO();
    void completeAllTurn();

    GameModel& _gameModel = GameModel::getInstance();
    Ref<Step1_PuzzleToCard> _cascade;
    Ref<BaseStep> _step; ///< the one after the cascade
    bool _skipsTurn = false;
    Ref<EnemyStepController> _enemyStepController = make<EnemyStepController>();
};
