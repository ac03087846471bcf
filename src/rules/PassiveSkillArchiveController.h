#pragma once

#include "model/BattleDeck.h"
#include "rules/PassiveCard.h"
#include "rules/StackArchive.h"

#include <map>

/// What the passive and leader skills of a troop add up to, in a battle and on the troop's pages.
///
///     PassiveSkillArchiveController archive;
///     for (int slot = 0; slot < 5; ++slot) if (troop[slot]) archive.addCard(*troop[slot], slot, slot == 0);
///     total += archive.getBuffAttack(card.ATK(), element);
class PassiveSkillArchiveController {
public:
    /// The six cards of a battle; the first and the last also bring their leader skills.
    void installize(const BattleDeck& deck);

    void addCard(const UserCard& card, int slot, bool withLeaderSkill);
    void addSkill(const PassiveSkill* skill, int slot, bool isLeader);

    double getBuffAttack(double value, std::string_view cardElement) const;
    double getMirrorDamagePercent() const { return mirrorDamagePercentArchive.getPercent(); }
    double getBuffDeffenceByAttack(double value, std::string_view attackerElement) const;
    double getInstantDyingProtectPercent() const { return buffInstantDyingProtectHpPercentArchive.getPercent(); }
    double getHealHP() const { return healHpArchive.getPower(); }
    double getHPRecoverFromTotalRCRPercent() const { return hpRecoverPercentFromTotalRCRArchive.getPercent(); }
    double getIncreasedTotalRCRPercent(double baseRCR) const;

    /// In a duel everybody has six times the life.
    double getIncreasedMaxHP(double maxHP, bool isDuel = false) const;

    double getDebuffLostLifePower() const { return debuffLostLifeArchive.getPower(); }
    double getDebuffLostLifePercent() const { return debuffLostLifeArchive.getPercent(); }
    double getTimeMoveIncrease() const { return buffTimeMoveIncreaseArchive.getPower(); }
    double getDuelStrategicTimeIncrease() const { return buffDuelStrategicTimeIncreaseArchive.getPower(); }
    double getDecreaseActiveRound() const { return buffDecreaseActiveRoundArchive.getPower(); }
    double getInCreaseActiveRound() const { return debuffIncreaseActiveRoundArchive.getPower(); }
    double getIncreaseCombo() const { return buffIncreaseComboArchive.getPower(); }

    std::vector<PassiveCard> passiveCard; ///< one for each skill, in the order in which they came

private:
    std::map<std::string_view, StackArchive> dictAttackSkill;  ///< by the card's element
    std::map<std::string_view, StackArchive> dictDefenseSkill; ///< by the attacker's element
    StackArchive mirrorDamagePercentArchive;
    StackArchive buffInstantDyingProtectHpPercentArchive;
    StackArchive healHpArchive;
    StackArchive hpRecoverPercentFromTotalRCRArchive;
    StackArchive rcrIncreasePercentArchive;
    StackArchive buffHpMultiplierPercentArchive;
    StackArchive debuffLostLifeArchive;
    StackArchive buffTimeMoveIncreaseArchive;
    StackArchive buffDuelStrategicTimeIncreaseArchive;
    StackArchive buffDecreaseActiveRoundArchive;
    StackArchive debuffIncreaseActiveRoundArchive;
    StackArchive buffIncreaseComboArchive;
};
