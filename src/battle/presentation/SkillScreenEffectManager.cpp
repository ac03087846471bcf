#include "battle/presentation/SkillScreenEffectManager.h"

SkillScreenEffectManager::SkillScreenEffectManager(MainGameViewController& battle, Container& parent,
                                                   std::vector<SkillScreenInfo> skills)
{
}
bool SkillScreenEffectManager::havePassive() const
{
    return {};
}
void SkillScreenEffectManager::CreateElementEffect(Done onComplete) {}
void SkillScreenEffectManager::ShowSkillEffect(Done onComplete, int slot, bool isPassive) {}
