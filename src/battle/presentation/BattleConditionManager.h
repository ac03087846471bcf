#pragma once

#include "battle/MainGameViewController.h"
#include "display/Image.h"

/// The badge that shows the rule of the present stage, and how far a move has met it.
class BattleConditionManager : public Object {
public:
    explicit BattleConditionManager(BattleAssets& assets) : _assets(assets) { Root_effect_all->touchable(false); }
    void destroy() override;

    const Ref<Container> Root_effect_all = make<Container>();

    /// Shows the badge of a stage's condition, one of GameValue, in the place of the last one.
    void loadBattleCondition(int code);

    /// Something of what the condition asks for has happened: a combo of so many gems, or a blow at a guarded monster.
    void signalActive(int gems = 0);

    /// The move is over.
    void signalDeactive();

private:
    void build();
    void light(std::size_t count, bool isMet);
    void darken();
    void turn();
    void shake();

    BattleAssets& _assets;
    int _code = 0;
    Ref<Container> _badge;
    Ref<Image> _big;    ///< the circle, or the whole picture
    Ref<Image> _shadow; ///< behind the circles
    std::vector<Ref<Image>> _small;
    double _angle = -90;
    int _combos = 0;
};
