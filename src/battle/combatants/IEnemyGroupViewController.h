#pragma once

#include "battle/turn/AttackOpponentData.h"

#include <vector>

/// The side that the player fights: the monsters of a stage, or the other player's troop.
class IEnemyGroupViewController : public Object {
public:
    using Heroes = std::vector<Ref<IHeroViewController>>;

    /// Brings its fighters in.
    virtual void installize() = 0;

    /// Whom a card's blow hits: the same blow for each target. It does its damage only when it lands.
    virtual std::vector<AttackOpponentData> attackByPuzzle(const AttackOpponentData& blow, bool isMoreOrEqual5) = 0;

    /// Whom a card's attacking skill hits. The damage is done and stands in the blows.
    virtual std::vector<AttackOpponentData> attackByActive(ActiveSkillPlayerBuff& skill) = 0;

    /// Everybody, or one alone, loses life; see IHeroViewController.
    virtual void lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero = nullptr) = 0;

    /// True when nobody stands any more.
    virtual bool isDeath() const = 0;

    /// Those who stand, in their order. Copied, so that they may fall while the caller goes through them.
    virtual Heroes heroes() const = 0;

    virtual Node* view() const = 0;
};
