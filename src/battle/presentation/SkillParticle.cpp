/*
 * Plays the particles of a skill, either until they are stopped from outside or for a moment,
 * after which they remove themselves.
 */
#include "battle/presentation/SkillParticle.h"

#include "presentation/GameAssetManager.h"

SkillParticle::SkillParticle(int skillID) :
    FadingParticles(GameAssetManager::getInstance().getParticleSkillXMLBySkillID(skillID),
                    GameAssetManager::getInstance().TEXTURE_PARTICLE)
{
    touchable(false);
}

void SkillParticle::showDoubleRCR()
{
    emitter.sourceX.variance = 120;
    start();
}

void SkillParticle::showLostlife()
{
    start();
    next(300ms, [this] { stopAndRemove(500ms); });
}
