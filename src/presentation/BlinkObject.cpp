#include "presentation/BlinkObject.h"

BlinkObject::BlinkObject(Ref<Node> displayObj, Seconds speed, Seconds pause, double toAlpha) :
    displayObj(addChild(displayObj)), speed(speed), pause(pause), toAlpha(toAlpha)
{
    displayObj->alpha(toAlpha);
    fade(true);
}

void BlinkObject::fade(bool show)
{
    after(pause, this, [this, show] {
        tween(AnimationClock::calm(), displayObj, speed)
            .to(prop::alpha, show ? 1 : toAlpha)
            .ease(show ? ease::sineOut : ease::sineIn)
            .then(this, [this, show] { fade(!show); });
    });
}
