/*
 * Sends a stream of particles to a card, reports the arrival, then lets the stream thin out and
 * destroys itself.
 */
#include "battle/presentation/PuzzleToCardParticle.h"

#include "presentation/GameAssetManager.h"

PuzzleToCardParticle::PuzzleToCardParticle(std::string_view element) :
    FadingParticles(GameAssetManager::getInstance().getCollectParticleXMLByElement(element),
                    GameAssetManager::getInstance().TEXTURE_PARTICLE)
{
    emitter.startSize.value = 10;
    emitter.endSize.variance = 50;
    touchable(false);
}

void PuzzleToCardParticle::to(Point place, Done onComplete)
{
    start();
    tween(this, 0.3s).to(prop::x, place.x).ease(ease::circIn);
    // The arrival hangs on the slower tween: x is reached after 0.3 s, y only after 0.4 s.
    tween(this, 0.4s).to(prop::y, place.y).ease(ease::backOut).then(this, [this, onComplete] {
        tween(this, 0.3s).to(prop::emissionRate, 0).then(this, [this] { destroy(); });
        onComplete();
    });
}
