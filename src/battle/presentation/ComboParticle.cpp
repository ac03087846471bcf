#include "battle/presentation/ComboParticle.h"

#include "battle/GameTimePossitionEnum.h"
#include "presentation/GameAssetManager.h"

ComboParticle::ComboParticle(std::string_view element) :
    FadingParticles(GameAssetManager::getInstance().getParticleXMLByElement(element),
                    GameAssetManager::getInstance().getTextureParticleByElement(element))
{
    touchable(false);
}

void ComboParticle::to(Point place, Done onComplete, Ease ease)
{
    start();
    tween(this, 0.4s).to(prop::x, place.x).to(prop::y, place.y).ease(ease).then(this, [this, onComplete] {
        stopAndRemove(1s);
        onComplete();
    });
}

void ComboParticle::toCard(Point place, Done onComplete)
{
    start();
    emitter.sourceX.variance = emitter.sourceY.variance = 5;
    tween(this, GameTimePossitionEnum::TIME_COMBO_TO_ENEMY_PARTICLE)
        .to(prop::x, place.x)
        .to(prop::y, place.y)
        .ease(ease::sineOut)
        .then(this, [this, onComplete] {
            emitter.speed.value = 300;
            next(200ms, [this] { stopAndRemove(1s); });
            onComplete();
        });
}

void ComboParticle::toWithActive(Point place, Done onComplete)
{
    emitter.speed.value = 200;
    emitter.lifespan.value = 0.1;
    emitter.startSize = {50, 70};
    emitter.endSize.variance = 20;
    emitter.angle = {0, 360};
    emitter.startColour[3].value = 1;
    emitter.endColour[3].value = 0.5;
    to(place, std::move(onComplete), ease::sineIn);
}
