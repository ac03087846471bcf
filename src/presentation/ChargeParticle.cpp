#include "presentation/ChargeParticle.h"

#include "presentation/GameAssetManager.h"

ChargeParticle::ChargeParticle(std::string_view element, int chargeTimes) :
    FadingParticles(GameAssetManager::getInstance().getParticleChargeXMLByElement(element),
                    GameAssetManager::getInstance().getTextureParticleByElement(element)),
    _chargeTimes(chargeTimes)
{
}

void ChargeParticle::show()
{
    start();
    next(_chargeTimes * 300ms, [this] { stopParticle(); });
}

void ChargeParticle::shack()
{
    emitter.maxParticles = 500;
    emitter.type = ParticleEmitter::gravity;
    emitter.lifespan.value = 0.5;
    emitter.startSize = {18, 12};
    emitter.endSize = {1, 3};
    emitter.speed = {200, 50};
    emitter.radialAcceleration.value = -400;
    start();
    next(100ms, [this] { delaystopParticle(); });
}
