#include "display/ParticleSystem.h"

#include "base/Random.h"
#include "display/Renderer.h"

namespace {
double pick(const Varying& varying)
{
    return chance::around(varying.value, varying.variance);
}
}

ParticleSystem::ParticleSystem(const ParticleEmitter& emitter, Ref<Texture> texture) :
    emitter(emitter), _texture(std::move(texture))
{
    touchable(false);
}

void ParticleSystem::start(std::optional<Seconds> duration, AnimationClock& clock)
{
    _remaining = duration ? duration->count() : emitter.duration;
    _last.reset();
    joinClock(clock);
}

double ParticleSystem::emissionRate() const
{
    const bool holds = _setRate.rate >= 0 && _setRate.maxParticles == emitter.maxParticles &&
                       _setRate.lifespan == emitter.lifespan.value;
    if (holds) return _setRate.rate;
    return emitter.lifespan.value > 0 ? emitter.maxParticles / emitter.lifespan.value : 0;
}

void ParticleSystem::emissionRate(double rate)
{
    _setRate = {std::max(0.0, rate), emitter.maxParticles, emitter.lifespan.value};
}

void ParticleSystem::emit(Point place)
{
    const double life = pick(emitter.lifespan);
    if (life <= 0) return;
    Particle p{};
    p.life = life;
    p.originX = place.x;
    p.originY = place.y;
    p.x = p.originX + pick({0, emitter.sourceX.variance});
    p.y = p.originY + pick({0, emitter.sourceY.variance});

    const double angle = degrees(pick(emitter.angle)), speed = pick(emitter.speed);
    p.speedX = std::cos(angle) * speed;
    p.speedY = std::sin(angle) * speed;
    p.radial = pick(emitter.radialAcceleration);
    p.tangential = pick(emitter.tangentialAcceleration);
    p.angle = angle;
    p.angleStep = degrees(pick(emitter.rotatePerSecond));
    p.radius = pick(emitter.maxRadius);
    p.radiusStep = (pick(emitter.minRadius) - p.radius) / life;

    p.size = std::max(0.0, pick(emitter.startSize));
    p.sizeStep = (std::max(0.0, pick(emitter.endSize)) - p.size) / life;
    p.rotation = degrees(pick(emitter.startRotation));
    p.rotationStep = (degrees(pick(emitter.endRotation)) - p.rotation) / life;
    for (int i = 0; i < 4; ++i) {
        p.colour[i] = static_cast<float>(pick(emitter.startColour[i]));
        p.colourStep[i] = static_cast<float>((pick(emitter.endColour[i]) - p.colour[i]) / life);
    }
    _particles.push_back(p);
}

void ParticleSystem::move(Particle& p, double seconds) const
{
    p.age += seconds;
    if (emitter.type == ParticleEmitter::radial) {
        p.angle += p.angleStep * seconds;
        p.radius += p.radiusStep * seconds;
        p.x = p.originX - std::cos(p.angle) * p.radius;
        p.y = p.originY - std::sin(p.angle) * p.radius;
    }
    else {
        const double dx = p.x - p.originX, dy = p.y - p.originY;
        const double length = std::max(std::sqrt(dx * dx + dy * dy), 0.01);
        const double outX = dx / length, outY = dy / length;
        p.speedX += (emitter.gravityX + outX * p.radial - outY * p.tangential) * seconds;
        p.speedY += (emitter.gravityY + outY * p.radial + outX * p.tangential) * seconds;
        p.x += p.speedX * seconds;
        p.y += p.speedY * seconds;
    }
    p.size += p.sizeStep * seconds;
    p.rotation += p.rotationStep * seconds;
    for (int i = 0; i < 4; ++i) p.colour[i] += p.colourStep[i] * static_cast<float>(seconds);
}

void ParticleSystem::advance(double seconds)
{
    std::erase_if(_particles, [&](Particle& particle) {
        move(particle, seconds);
        return particle.age >= particle.life;
    });
    if (_remaining == 0) return;

    const double time = _remaining < 0 ? seconds : std::min(seconds, _remaining);
    _due += time * emissionRate();
    const Point here{x(), y()}, before = _last.value_or(here);
    const double births = std::floor(_due);
    for (double born = 1; born <= births; ++born) {
        if (_particles.size() >= static_cast<std::size_t>(std::max(0, emitter.maxParticles))) break;
        const double way = born / births;
        emit({before.x + (here.x - before.x) * way, before.y + (here.y - before.y) * way});
    }
    _due -= births;
    _last = here;
    if (_remaining > 0) _remaining -= time;
}

void ParticleSystem::draw(Renderer& renderer)
{
    if (!_texture) return;
    renderer.enter({}, 1, emitter.blend);
    const double ratio = _texture->height() / _texture->width();
    for (const Particle& p : _particles) {
        std::uint32_t tint = 0;
        for (const int channel : {3, 0, 1, 2})
            tint = tint << 8 | static_cast<std::uint32_t>(std::clamp(p.colour[channel], 0.0f, 1.0f) * 255 + 0.5f);
        const double cosine = std::cos(p.rotation) * p.size / 2, sine = std::sin(p.rotation) * p.size / 2;
        const auto corner = [&](double side, double end, float u, float v) {
            return Corner{static_cast<float>(p.x - x() + side * cosine - end * ratio * sine),
                          static_cast<float>(p.y - y() + side * sine + end * ratio * cosine), u, v, tint};
        };
        renderer.quad(_texture, {corner(-1, -1, 0, 0), corner(1, -1, 1, 0), corner(1, 1, 1, 1), corner(-1, 1, 0, 1)});
    }
    renderer.leave();
}
