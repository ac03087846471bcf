#pragma once

#include "display/ClockedNode.h"
#include "display/Texture.h"

#include <array>

/// A value that differs from particle to particle by up to its variance either way.
struct Varying {
    double value = 0;
    double variance = 0;
};

/// How a particle system emits. Sizes in points, times in seconds, angles in degrees, clockwise, 0 to the right.
struct ParticleEmitter {
    enum Type { gravity, radial };
    Type type = gravity;
    int maxParticles = 50;
    double duration = -1; ///< seconds of one start; negative: until stopped
    Varying lifespan{1};
    Varying sourceX, sourceY; ///< only the variances count: the node's place is the source
    Varying angle, speed;
    Varying startSize{20}, endSize{20};
    Varying startRotation, endRotation;
    std::array<Varying, 4> startColour{{{1}, {1}, {1}, {1}}}; ///< red, green, blue, opacity, 0 to 1
    std::array<Varying, 4> endColour{{{1}, {1}, {1}, {1}}};

    double gravityX = 0, gravityY = 0;
    Varying radialAcceleration, tangentialAcceleration;

    Varying maxRadius{100}, minRadius; ///< radial type: particles circle inwards
    Varying rotatePerSecond;

    BlendMode blend = blend::add;

    /// Reads a particle file. Throws a DataError that names the source.
    static ParticleEmitter parse(std::string_view xml, std::string_view source = {});
};

/// Emits particles. Its place is the emitter's: particles that are born stay on their course when it moves. Those of
/// one frame are born all along the way that it has gone since the last one.
class ParticleSystem : public ClockedNode {
public:
    ParticleSystem(const ParticleEmitter& emitter, Ref<Texture> texture);

    /// All values may change while it runs; the shared configuration it was made from stays as it is.
    ParticleEmitter emitter;

    /// Emits and joins the clock, until stop() or for this long.
    void start(std::optional<Seconds> duration = {}, AnimationClock& clock = AnimationClock::stage());

    /// Emits no more. Particles that are born live on.
    void stop() { _remaining = 0; }
    bool emitting() const { return _remaining != 0; }
    std::size_t particleCount() const { return _particles.size(); }

    /// Particles a second: as many as keep the maximum alive, unless it was set since the maximum or the life changed.
    double emissionRate() const;
    void emissionRate(double rate);

    void advance(double seconds) override;

    Rect contentBounds() const override { return {}; } // light, not matter: nothing to touch or to measure

protected:
    void draw(Renderer& renderer) override;

private:
    struct Particle {
        double age, life;
        double x, y, originX, originY, speedX, speedY;
        double radial, tangential;
        double angle, angleStep, radius, radiusStep;
        double size, sizeStep, rotation, rotationStep;
        std::array<float, 4> colour, colourStep;
    };
    void emit(Point place);
    void move(Particle& particle, double seconds) const;

    Ref<Texture> _texture;
    std::vector<Particle> _particles;
    double _remaining = 0;      // seconds of emission left; negative: no end
    double _due = 0;            // part of the next particle
    std::optional<Point> _last; // where it emitted in the last frame
    struct {
        double rate;
        int maxParticles;
        double lifespan;
    } _setRate{-1, 0, 0};
};

namespace prop {
inline constexpr Property emissionRate = property<ParticleSystem>(
    [](ParticleSystem& p) { return p.emissionRate(); }, [](ParticleSystem& p, double v) { p.emissionRate(v); });
}
