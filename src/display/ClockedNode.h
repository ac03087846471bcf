#pragma once

#include "display/Node.h"

/// A node whose look moves with an animation clock. It leaves the clock when it is taken off the stage.
class ClockedNode : public Node {
public:
    void joinClock(AnimationClock& clock = AnimationClock::stage());
    void leaveClock();
    bool onClock() const { return _driver && _driver->running(); }

    /// Moves the look on by hand.
    virtual void advance(double seconds) = 0;

    void destroy() override;

protected:
    void notifyStage(bool added) override;

private:
    struct Driver;
    Ref<Animation> _driver;
};
