#pragma once

#include "base/Signal.h"
#include "battle/Done.h"
#include "display/Geometry.h"

class ActiveSkillMonsterArchiveController;
class ActiveSkillPlayerBuff;
class Node;
struct AttackOpponentData;

/// One who fights: the player's troop, a monster, or the other player's troop in a duel. Turn steps, skills and
/// animations act through this on all fighters alike; what only one kind can do stands in its own class.
class IHeroViewController : public Object {
public:
    /// What a blow did.
    struct Hit {
        double damage = 0;
        double reflected = 0; ///< goes back to the attacker
    };

    /// Where blows, heals and curses land, in points of the screen.
    virtual Point getPositionForParticleToAttack() const = 0;

    /// Takes a blow with all defences. Redraws nothing.
    virtual Hit attack(AttackOpponentData& blow) = 0;

    /// Takes damage that no defence lessens; a guarded monster takes none. Redraws nothing.
    virtual void attackNoDeffence(double amount) = 0;

    /// Loses a share of the present life, in per cent, and then a fixed amount, and shows it.
    virtual void lostLife(double power, double percent, Done onComplete = {}) = 0;

    /// Redraws nothing.
    virtual void heal(double amount) = 0;

    /// Lets the life bar move to the present life.
    virtual void updateHPStatus(Done onComplete = {}) = 0;

    /// A turn of this fighter has passed: its skills charge, its buffs age.
    virtual void addTurn() = 0;

    /// Redraws the counters.
    virtual void updateTurn() = 0;

    /// A buff or curse has come or gone; monsters show theirs themselves.
    virtual void updateStatusIcon() {}

    /// Shows whether its skills are silenced.
    virtual bool isMute() const = 0;
    virtual void isMute(bool value) = 0;

    virtual double hp() const = 0;
    virtual void hp(double value) = 0; ///< kept from 0 to maxHP
    virtual double maxHP() const = 0;
    virtual bool isDeath() const = 0;
    virtual std::string element() const = 0;
    virtual Node* view() const = 0;

    /// The buffs and curses that run on it.
    virtual ActiveSkillMonsterArchiveController* activeSkillController() const = 0;

    Signal<IHeroViewController*> signalDeath; ///< told by monsters alone
};
