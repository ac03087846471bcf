#include "presentation/ParticleAnimation.h"

#include "presentation/GameAssetManager.h"

#include <algorithm>

ParticleAnimation::ParticleAnimation(std::string_view type, std::string_view colorByType) :
    FadingParticles(GameAssetManager::getInstance().getAnimationParticleXML(type),
                    GameAssetManager::getInstance().getTextureParticleByEffectType(type))
{
    using Colour = std::array<Varying, 3>;
    const auto colour = [this](const Colour& start, const Colour& end) {
        std::ranges::copy(start, emitter.startColour.begin()); // not their opacity
        std::ranges::copy(end, emitter.endColour.begin());
    };
    if (colorByType == "summon_low") colour({{{0.1}, {0.4}, {0.8}}}, {{{0.05}, {0.2}, {0.9}}});
    if (colorByType == "summon_50_gems") colour({{{0.8, 0.1}, {0.4, 0.1}, {0.2, 0.1}}}, {{{0.9}, {0.2}, {0.02}}});
}

void ParticleAnimation::shack()
{
    emitter.maxParticles = 500;
    emitter.type = ParticleEmitter::gravity;
    emitter.lifespan.value = 1;
    emitter.startSize = {20, 18};
    emitter.endSize = {10, 10};
    emitter.speed = {400, 50};
    emitter.sourceX.variance = emitter.sourceY.variance = 20;
    start();
    next(200ms, [this] { stopParticle(); });
}
