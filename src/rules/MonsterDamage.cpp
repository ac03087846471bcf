#include "rules/MonsterDamage.h"

#include "rules/ComputeUtil.h"

double damageToMonster(double attack, std::string_view attackerElement, const MonsterData& monster,
                       const BuffSlots& buffs)
{
    if (monster.defense >= UNBREAKABLE) return 1;
    if (ComputeUtil::checkLoseWay(attackerElement, monster.element))
        attack *= 2;
    else if (ComputeUtil::checkWinWay(attackerElement, monster.element))
        attack /= 2;
    return buffs.getAttackAfterBuffProtectPercent(attack) * (100 - monster.defense) / 100;
}
