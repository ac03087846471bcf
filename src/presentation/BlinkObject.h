#pragma once

#include "base/Timer.h"
#include "display/Container.h"

/// Fades a picture in and out for ever, with a pause after each fade.
class BlinkObject : public Container {
public:
    /// The picture starts faded out, at the opacity toAlpha.
    BlinkObject(Ref<Node> displayObj, Seconds speed, Seconds pause, double toAlpha = 0);

private:
    void fade(bool show);

    Ref<Node> displayObj;
    Seconds speed, pause;
    double toAlpha;
};
