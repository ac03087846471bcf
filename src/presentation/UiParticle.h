#pragma once

#include "presentation/FadingParticles.h"

/// The particles of the menu's screens. Its place is the emitter's, so that a moving one leaves a trail.
class UiParticle : public FadingParticles {
public:
    /// "notice", "exp", "coin", "bigcircle", "lightboom" or "slide".
    explicit UiParticle(std::string_view type = {});

    void show();        ///< a short puff
    void showAndHold(); ///< emits until it is told otherwise; hold() and circle() do, too
    void hold();
    void circle() { showAndHold(); }

    /// Emits while it goes round and round about the parent's origin, once in 1.5 seconds.
    void orbit(double radiusX, double radiusY);

    void play();  ///< four seconds
    void boom();  ///< a burst of sparks that fall back
    void slide(); ///< three seconds of sparks from an upright line, driven to the left

    /// Flies in a curve and puffs where it lands. The function is called once, on landing, or when the particles are
    /// taken off the stage on their way.
    void to(double x, double y, Object* owner = nullptr, std::function<void()> onComplete = {});
    void go(double x, double y, Object* owner = nullptr, std::function<void()> onComplete = {}); ///< emits already
    void holdAndGoTo(double x, double y, Object* owner = nullptr, std::function<void()> onComplete = {});

    void stopParticle() { stopAndRemove(1s); }
    void delaystopParticle() { stopAndRemove(2s); }

protected:
    void notifyStage(bool added) override;

private:
    void fly(double x, double y);
    void land();
    void burst(); // what boom() and slide() share

    Callback<> _onLanding;
};
