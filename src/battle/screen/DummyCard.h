#pragma once

#include "base/Callback.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "display/Container.h"

#include <array>

class MonsterHeroViewController;

/// Lets the player choose whose skill a copy skill takes. Arrows stand over those who can be chosen.
class DummyCard : public Container {
public:
    explicit DummyCard(ActiveSkillPlayerBuff& caster);

    /// Among the player's other cards: tells the deck slot.
    DummyCard* initWithActiveSkillPlayerBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards,
                                             Callback<int> chosen);

    DummyCard* initWithMonsters(const std::vector<Ref<MonsterHeroViewController>>& monsters,
                                Callback<MonsterHeroViewController*> chosen);
};
