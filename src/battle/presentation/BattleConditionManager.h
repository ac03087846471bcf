#pragma once

#include "display/Container.h"

#include <string>

class MainGameViewController;

/// The badge that shows the rule of the present stage, and how far a move has met it.
class BattleConditionManager : public Object {
public:
    explicit BattleConditionManager(MainGameViewController& battle);

    const Ref<Container> Root_effect_all = make<Container>();

    /// Shows the badge of a stage's condition in the place of the last one.
    void loadBattleCondition(int code);

    /// Something of what the condition asks for has happened: a combo of an element with so many gems, a guarded hit.
    void signalActive(const std::string& element = {}, int gems = 0);

    /// The move is over.
    void signalDeactive();
};
