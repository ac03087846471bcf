#pragma once

#include "display/Container.h"
#include "display/Image.h"

/// A scene of the reward overlay. It is laid out around the middle of the screen and plays by itself, from the moment
/// it is made until its length has passed.
class Celebration : public Container {
public:
    const Seconds length;
    const double dimming; ///< how dark it makes the page behind it

protected:
    explicit Celebration(Seconds length, double dimming = 0.7) : length(length), dimming(dimming) {}

    /// Adds a picture, centred on the middle of the scene and faded out.
    Image* add(Texture* picture, double scale = 1);

    /// Where a ray of light goes when it bursts out. The sizes are times its own.
    struct Shine {
        double scaleX, scaleY, alpha;
        Seconds growing;
        Ease ease;
        double turn; ///< in degrees
        Seconds turning;
        Ease turningEase;
    };
    /// Adds a layer with two rays, which burst out after the delay.
    Container* addRays(Seconds delay, const Shine& first, const Shine& second);

    /// Lets the rays turn on slowly, against each other.
    static void turnOn(const Container& rays, Seconds delay, double turn);

    /// Adds a burst of sparks that comes after the delay.
    static void addSparks(Container& layer, Seconds delay);

    /// Does something while the scene plays.
    void at(Seconds time, std::function<void()> step) { after(time, this, std::move(step)); }
};
