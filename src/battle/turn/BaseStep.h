#pragma once

#include "battle/GameModel.h"

/// A part of the player's turn. It goes on to the next one when all that it shows has been seen.
class BaseStep : public Object {
public:
    explicit BaseStep(Done nextStep) : nextStep(std::move(nextStep)) {}

protected:
    GameModel& gameModel = GameModel::getInstance();
    const Done nextStep;
};
