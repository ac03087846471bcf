#pragma once

#include "base/Callback.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "display/Container.h"

#include <array>

class MonsterHeroViewController;

/// Lets the player choose whose skill a copy skill takes. Arrows stand over those who can be chosen.
class DummyCard : public Container {
public:
    DummyCard();

    /// Among the player's cards but the caster's: tells the deck slot.
    void initWithActiveSkillPlayerBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards, int caster,
                                       Callback<int> chosen);

    /// Among the opponent's cards in a duel.
    void initWithActiveSkillOpponentBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards, Callback<int> chosen);

    void initWithMonsters(const std::vector<Ref<MonsterHeroViewController>>& monsters,
                          Callback<MonsterHeroViewController*> chosen);

private:
    void addCard(int slot, double rowY, Callback<int> chosen);
    void add(const Rect& area, double arrowY, std::function<void()> choose);
};
