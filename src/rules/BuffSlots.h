#pragma once

#include "rules/SkillCountdown.h"

#include <array>
#include <vector>

/// Rounds that a skill runs for its own troop; 0 for all others.
int roundsOf(const ActiveSkill& skill);

/// The places for buffs and curses that a fighter has: six for raised attack, and one for each other kind.
class BuffSlots {
public:
    static constexpr int ATTACK_SLOTS = 6;

    /// A place that is taken gives way, but a seventh raised attack finds none. False for a skill that doesn't last.
    bool add(SkillCountdown* buff);
    bool hasRoomFor(int skillType) const { return placeFor(skillType) != SLOTS; }
    void remove(const SkillCountdown* buff);

    /// Those that run, in the order of their places.
    std::vector<Ref<SkillCountdown>> all() const;

    int getBuffAttackPercent() const;
    double getAttackAfterBuffProtectPercent(double attack) const;
    bool hasBuffProtectPercent() const { return _slots[PROTECT]; }
    bool hasCurseZeroRCR() const { return _slots[ZERO_RCR]; }
    bool hasCurseStopRound() const { return _slots[STOP_ROUND]; }
    bool hasMuteSkill() const { return _slots[MUTE]; }
    int getHealFor9Turn() const { return power(HEAL_9_ROUNDS); }
    bool hasHealFullHP() const { return _slots[FULL_HP]; }
    bool hasDoubleRCR() const { return _slots[DOUBLE_RCR]; }
    int getAddCombo() const { return power(ADD_COMBO); }

    bool hasSkill(const ActiveSkill* attackSkill) const; ///< among the raised attacks

private:
    enum Slot {
        PROTECT = ATTACK_SLOTS,
        ZERO_RCR,
        STOP_ROUND,
        MUTE,
        HEAL_9_ROUNDS,
        FULL_HP,
        DOUBLE_RCR,
        ADD_COMBO,
        SLOTS
    };
    static int slotOf(int skillType);
    int placeFor(int skillType) const;
    int power(Slot slot) const { return _slots[slot] ? _slots[slot]->activeSkill->power() : 0; }

    std::array<Ref<SkillCountdown>, SLOTS> _slots;
};
