#pragma once

#include "rules/BuffSlots.h"
#include "rules/PassiveSkillArchiveController.h"

/// The numbers of a troop that fights as one: what its cards, its player's tribe and all skills add up to.
class TroopFighter {
public:
    /// The buffs and curses that run on the troop are kept elsewhere.
    TroopFighter(const BattleDeck& deck, std::string userElement, const BuffSlots& buffs, bool isDuel = false);

    const PassiveSkillArchiveController passives;

    int hp() const { return _hp(); }
    int maxHP() const { return _maxHP(); }
    void hp(double value); ///< kept from 0 to maxHP, in whole numbers

    int baseRCR() const; ///< what hearts heal by

    /// A card's attack with all that raises it.
    double getAttackByCardIndex(int slot) const;

    /// What a blow did.
    struct Hit {
        int damage = 0;
        int reflected = 0;
        bool revived = false; ///< it would have been the last
    };
    Hit attack(int power, std::string_view attackerElement);

private:
    const BattleDeck _deck;
    const std::string _userElement;
    const BuffSlots& _buffs;
    Masked<71'993> _hp;
    Masked<38'231> _maxHP;
    Masked<5'923> _totalRCR;
};

/// What is left of a life that loses a share in per cent and then a fixed amount.
double lifeAfterLoss(double hp, double power, double percent);
