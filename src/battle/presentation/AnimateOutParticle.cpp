#include "battle/presentation/AnimateOutParticle.h"

#include "presentation/GameAssetManager.h"

AnimateOutParticle::AnimateOutParticle(double width) :
    FadingParticles(GameAssetManager::getInstance().getParticleDieXML(), GameAssetManager::getInstance().TEXTURE_SHAPE)
{
    emitter.sourceX.variance = width / 2;
    emitter.lifespan = {0.4, 0.2};
    emitter.gravityY = -500;
    emitter.speed.value = 0;
    emitter.radialAcceleration = {0, 400};
    emitter.tangentialAcceleration = {0, 400};
    emitter.endColour[3] = {0, 1};
    touchable(false);
}

void AnimateOutParticle::play()
{
    start();
    next(2s, [this] { stopAndRemove(500ms); });
}
