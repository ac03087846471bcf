#include "battle/combatants/BuffController.h"

#include "battle/GameModel.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "presentation/Bigasset.h"

BuffController::BuffController(StatusBarView& statusBar)
{
    using A = Bigasset;
    double x = 411;
    const auto add = [&](std::string_view kind, Ref<BuffIcon> icon) {
        icon->moveTo(x, 14);
        x += 37;
        statusBar.addBuffImage(icon);
        _icons[kind] = std::move(icon);
    };
    add(SkillCurseType::ATTACK,
        make<BuffIcon>(A::battle_iconstatus_atk_updown, A::battle_iconstatus_atk_up, A::battle_iconstatus_atk_down));
    add(SkillCurseType::DEFENSE,
        make<BuffIcon>(A::battle_iconstatus_def_updown, A::battle_iconstatus_def_up, A::battle_iconstatus_def_down));
    add(SkillCurseType::HEAL,
        make<BuffIcon>(A::battle_iconstatus_hp_updown, A::battle_iconstatus_hp_up, A::battle_iconstatus_hp_down));
    add(SkillCurseType::CURSE, make<BuffIcon>(A::battle_iconstatus_curse));
    add(SkillCurseType::POISON, make<BuffIcon>(A::battle_iconstatus_poison));
    add(SkillCurseType::AGILITY, make<BuffIcon>(A::battle_iconstatus_agility));
}

BuffIcon* BuffController::getSkillIconByCurseType(std::string_view curseType) const
{
    const auto icon = _icons.find(curseType);
    return icon == _icons.end() ? nullptr : icon->second.get();
}

void BuffController::addPassives(const std::vector<PassiveCard>& skills)
{
    for (const auto& entry : skills) {
        auto* const icon = getSkillIconByCurseType(entry.passiveSkill->base().skillCurseType);
        if (!icon) continue;
        if (entry.isLeader)
            icon->addLeaderSkillType(*entry.passiveSkill);
        else
            icon->addPassiveSkillType(*entry.passiveSkill);
    }
}

void BuffController::addActiveSkill(const ActiveSkill& skill, int aliveRounds)
{
    const auto& kind = skill.base();
    auto* const icon = getSkillIconByCurseType(kind.skillCurseType);
    if (!icon) return;
    icon->addActiveSkillType(skill, aliveRounds);
    if (auto* const animate = GameModel::getInstance().gameAnimateViewController.get())
        animate->useBuffSkill(kind.skillCurseType, kind.skillCurseHeroType);
}

void BuffController::removeActiveSkill(const ActiveSkill& skill)
{
    if (auto* const icon = getSkillIconByCurseType(skill.base().skillCurseType)) icon->removeActiveSkillType(skill);
}
