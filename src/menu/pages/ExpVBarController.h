#pragma once

#include "base/Signal.h"
#include "base/Timer.h"
#include "display/Container.h"
#include "display/Image.h"
#include "menu/pages/ExpState.h"

/// A card's experience, as a bar that fills to the right. It shows at once where a gain would lead, or plays the way
/// there: once over the whole bar for each level gained, then to where the card stands now.
class ExpVBarController : public Container {
public:
    explicit ExpVBarController(double width = 560);

    void initExpBar(int currentExp, int toNextLevelExp, int currentLv = 0);

    /// Shows a gain behind the present state, which stays.
    void previewExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv);

    /// Plays the way to the new state, then calls the function. At the highest level the bar ends full.
    void setExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv, int maxLv = -1,
                      Callback<> completeFunction = {});

    /// Shows the new state now, and calls the function if it still waits.
    void forceStopPlayAnimation();

    /// Raised for each level gained, with the level reached.
    Signal<int> signalLvUP;

    void destroy() override;
    void dispose() { destroy(); }

private:
    void show(double gain, double current);
    double finalFill() const;
    void playStep();
    void levelUp();
    void finish();

    const double _width;
    Ref<Image> _gain, _current;
    ExpState _state, _target;
    int _maxLevel = -1;
    int _levelUps = 0;
    bool _playing = false;
    TimerId _pause = 0;
    Callback<> _onComplete;
};
