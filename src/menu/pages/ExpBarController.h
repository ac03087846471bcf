#pragma once

#include "base/Signal.h"
#include "display/Container.h"
#include "display/Image.h"
#include "menu/pages/ExpState.h"

/// The player's level gauge, which fills upwards with the experience of a battle: once for each level gained, then to
/// where the player stands now. Lies over that of the status bar.
class ExpBarController : public Container {
public:
    explicit ExpBarController(bool isShowLv = false);

    void initExpBar(int currentExp, int toNextLevelExp, int currentLv = 0);

    /// Plays the way to the new state, then calls the function.
    void setExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv, Callback<> onComplete);

    /// Shows the new state now and for good. The function is not called.
    void forceStopPlayAnimation();

    /// Raised at the first level gained only, with the level before it.
    Signal<int> signalLvUP;

private:
    Ref<Image> bar();
    void playStep();
    void levelUp();

    Ref<Image> _gain, _current;
    ExpState _start, _target;
    int _levelUps = 0;
    bool _signalled = false;
    bool _stopped = false;
    Callback<> _onComplete;
};
