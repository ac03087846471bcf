#pragma once

#include "battle/combatants/TroopHeroViewController.h"
#include "battle/presentation/SkillScreenInfo.h"

#include <vector>

class ActiveSkillMonsterBuff;
class ActiveSkillPlayerArchiveController;
class BuffIcon;
class CardStatusSprite;
class UserCard;

/// The player's troop as one fighter: the life, the recovery and the attack that its six cards add up to, and their
/// skills.
class PlayerHeroViewController : public TroopHeroViewController {
public:
    PlayerHeroViewController();
    ~PlayerHeroViewController() override;

    /// Builds the troop from the battle's deck.
    void initialize();

    Point getPositionForParticleToAttack() const override { return {200, 433}; }
    Hit attack(AttackOpponentData& blow) override;
    void attackNoDeffence(double amount) override;
    void lostLife(double power, double percent, Done onComplete = {}) override;
    void heal(double amount) override;
    void addTurn() override;
    std::string element() const override;
    ActiveSkillMonsterArchiveController* activeSkillController() const override;

    /// The same archive by its own kind.
    ActiveSkillPlayerArchiveController& buffs() const;

    /// A monster's skill strikes: the damage is done and stands in the blow.
    AttackOpponentData attackByActive(ActiveSkillMonsterBuff& skill);

    double baseRCR() const; ///< what hearts heal by, with buffs and curses
    void updateRCR();

    /// A card's attack with all that raises it.
    double getAttackByCardIndex(int slot) const;

    /// Lets cards become ready at once that need no more than so many combos.
    void checkExtraSkill(int combo);

    /// Whether a tap on a card uses its skill.
    void CanClickActive(bool value);

    /// The cards hop whose skill of this kind has worked, a word of PassiveTypeEnum.
    void jump(std::string_view passiveType);

    void showSkillInfo(const BuffIcon& icon);
    void hideCardInfo();

    std::vector<SkillScreenInfo> skillScreenList;

private:
    void addCard(int slot, UserCard* card);
    CardStatusSprite& info();

    struct Parts;
    std::unique_ptr<Parts> _parts;
};
