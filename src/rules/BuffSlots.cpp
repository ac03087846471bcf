#include "rules/BuffSlots.h"

#include "model/ActiveSkillType.h"

int roundsOf(const ActiveSkill& skill)
{
    using namespace ActiveSkillType;
    switch (skill.skillType()) {
    case ADD_XCOMBO: return 1;
    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS: return 7;
    case HEAL_9ROUND_XPOWER: return 9;
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: return 10;
    case FULLHP_XROUND:
    case DOUBLE_RCR_XROUND: return skill.power();
    default: return protects(skill.skillType()) ? skill.power() : 0;
    }
}

int BuffSlots::slotOf(int skillType)
{
    switch (skillType) {
    case ActiveSkillType::BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case ActiveSkillType::BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: return 0;
    case ActiveSkillType::DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case ActiveSkillType::DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case ActiveSkillType::DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND: return PROTECT;
    case ActiveSkillType::CURSE_ZERORCR_XROUND: return ZERO_RCR;
    case ActiveSkillType::CURSE_STOP_XROUND: return STOP_ROUND;
    case ActiveSkillType::DEBUFF_MUTE_SKILL:
    case ActiveSkillType::DEBUFF_MUTE_SKILL_ALL: return MUTE;
    case ActiveSkillType::HEAL_9ROUND_XPOWER: return HEAL_9_ROUNDS;
    case ActiveSkillType::FULLHP_XROUND: return FULL_HP;
    case ActiveSkillType::DOUBLE_RCR_XROUND: return DOUBLE_RCR;
    case ActiveSkillType::ADD_XCOMBO: return ADD_COMBO;
    default: return SLOTS;
    }
}

int BuffSlots::placeFor(int skillType) const
{
    const int slot = slotOf(skillType);
    if (slot != 0) return slot;
    const auto end = _slots.begin() + ATTACK_SLOTS, free = std::find(_slots.begin(), end, nullptr);
    return free == end ? SLOTS : int(free - _slots.begin());
}

bool BuffSlots::add(SkillCountdown* buff)
{
    const int slot = placeFor(buff->skillType());
    if (slot == SLOTS) return false;
    _slots[slot] = buff;
    return true;
}

void BuffSlots::remove(const SkillCountdown* buff)
{
    if (const int slot = slotOf(buff->skillType()); slot != 0) {
        if (slot != SLOTS) _slots[slot] = nullptr;
        return;
    }
    for (int slot = 0; slot < ATTACK_SLOTS; ++slot)
        if (_slots[slot].get() == buff) _slots[slot] = nullptr;
}

std::vector<Ref<SkillCountdown>> BuffSlots::all() const
{
    std::vector<Ref<SkillCountdown>> buffs;
    for (const auto& buff : _slots)
        if (buff) buffs.push_back(buff);
    return buffs;
}

int BuffSlots::getBuffAttackPercent() const
{
    int sum = 0;
    for (int slot = 0; slot < ATTACK_SLOTS; ++slot)
        if (_slots[slot]) sum += _slots[slot]->activeSkill->power();
    return sum;
}

double BuffSlots::getAttackAfterBuffProtectPercent(double attack) const
{
    if (!_slots[PROTECT]) return attack;
    switch (_slots[PROTECT]->skillType()) {
    case ActiveSkillType::DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND: return attack * 0.75;
    case ActiveSkillType::DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND: return attack * 0.5;
    default: return 0;
    }
}

bool BuffSlots::hasSkill(const ActiveSkill* attackSkill) const
{
    return std::any_of(_slots.begin(), _slots.begin() + ATTACK_SLOTS,
                       [attackSkill](const auto& buff) { return buff && buff->activeSkill == attackSkill; });
}
