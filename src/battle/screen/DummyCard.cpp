#include "battle/screen/DummyCard.h"

DummyCard::DummyCard(ActiveSkillPlayerBuff& caster) {}
DummyCard* DummyCard::initWithActiveSkillPlayerBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards,
                                                    Callback<int> chosen)
{
    return {};
}
DummyCard* DummyCard::initWithMonsters(const std::vector<Ref<MonsterHeroViewController>>& monsters,
                                       Callback<MonsterHeroViewController*> chosen)
{
    return {};
}
