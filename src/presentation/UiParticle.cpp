#include "presentation/UiParticle.h"

#include "presentation/GameAssetManager.h"

#include <cmath>

UiParticle::UiParticle(std::string_view type) :
    FadingParticles(GameAssetManager::getInstance().getUiParticleXML(type),
                    GameAssetManager::getInstance().getTextureParticleByEffectType(type))
{
}

void UiParticle::show()
{
    start();
    next(400ms, [this] { stopParticle(); });
}

void UiParticle::showAndHold()
{
    start();
}

void UiParticle::hold()
{
    start();
    emitter.lifespan.value = 0.3;
    emitter.speed.value = 40;
    emitter.startSize = {30, 10};
}

void UiParticle::orbit(double radiusX, double radiusY)
{
    moveTo(0, -radiusY);
    start({}, AnimationClock::calm());
    AnimationClock::calm().stepped().add(this, [=, this, angle = degrees(-90)](double seconds) mutable {
        angle = std::fmod(angle + degrees(240) * seconds, degrees(360));
        moveTo(radiusX * std::cos(angle), radiusY * std::sin(angle));
    });
}

void UiParticle::play()
{
    emitter.startSize.value = 20;
    start();
    next(4s, [this] { stopParticle(); });
}

void UiParticle::burst()
{
    emitter.maxParticles = 700;
    emitter.type = ParticleEmitter::gravity;
    emitter.lifespan = {0.5, 1};
    emitter.startRotation = {};
    emitter.angle.value = 0;
}

void UiParticle::boom()
{
    burst();
    emitter.startSize = {5, 12};
    emitter.endSize = {12, 35};
    emitter.speed = {400, 100};
    emitter.radialAcceleration.value = -250;
    emitter.endRotation = {0, 10};
    emitter.gravityY = -300;
    start();
    next(500ms, [this] { delaystopParticle(); });
}

void UiParticle::slide()
{
    burst();
    emitter.startSize = {10, 20};
    emitter.endSize = {5, 10};
    emitter.speed = {100, 50};
    emitter.endRotation = {};
    emitter.angle.variance = 0;
    emitter.gravityX = -400;
    emitter.gravityY = -200;
    emitter.sourceY.variance = 128;
    start();
    next(3s, [this] { stopParticle(); });
}

void UiParticle::to(double x, double y, Object* owner, std::function<void()> onComplete)
{
    start();
    go(x, y, owner, std::move(onComplete));
}

void UiParticle::go(double x, double y, Object* owner, std::function<void()> onComplete)
{
    _onLanding = onComplete ? Callback<>(owner, std::move(onComplete)) : Callback<>();
    fly(x, y);
}

void UiParticle::holdAndGoTo(double x, double y, Object* owner, std::function<void()> onComplete)
{
    hold();
    _onLanding = onComplete ? Callback<>(owner, std::move(onComplete)) : Callback<>();
    next(1s, [this, x, y] { fly(x, y); });
}

void UiParticle::fly(double x, double y)
{
    emitter.lifespan.value = 0.5;
    emitter.speed.value = 40;
    emitter.startSize = {20, 10};
    emitter.endSize.value = 10;
    tween(this, 0.7s).to(prop::x, x).ease(ease::circIn);
    tween(this, 1s).to(prop::y, y).ease(ease::circOut).then(this, [this] { land(); });
}

void UiParticle::land()
{
    _onLanding.finish();
    emitter.speed.value = 200;
    emitter.gravityY = -200;
    stopParticle();
}

void UiParticle::notifyStage(bool added)
{
    FadingParticles::notifyStage(added);
    if (added || !_onLanding) return;
    stopTweens(this);
    after(0s, nullptr, [landing = _onLanding]() mutable { landing.finish(); });
}
