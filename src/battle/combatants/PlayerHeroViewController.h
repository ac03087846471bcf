#pragma once

#include "battle/combatants/IHeroViewController.h"
#include "battle/presentation/SkillScreenInfo.h"

#include <array>
#include <vector>

class ActiveSkillMonsterBuff;
class ActiveSkillPlayerArchiveController;
class BuffController;
class BuffIcon;
class CardStatusSprite;
class PassiveSkillArchiveController;
class PlayerCard;
class UserCard;

/// The player's troop as one fighter: the life, the recovery and the attack that its six cards add up to, and their
/// skills.
class PlayerHeroViewController : public IHeroViewController {
public:
    PlayerHeroViewController();
    ~PlayerHeroViewController() override;

    /// Builds the troop from the battle's deck.
    void initialize();
    void destroy() override;

    Point getPositionForParticleToAttack() const override { return {200, 433}; }
    Hit attack(AttackOpponentData& blow) override;
    void attackNoDeffence(double amount) override;
    void lostLife(double power, double percent, Done onComplete = {}) override;
    void heal(double amount) override;
    void updateHPStatus(Done onComplete = {}) override;
    void addTurn() override;
    void updateTurn() override;
    bool isMute() const override;
    void isMute(bool value) override;
    double hp() const override;
    void hp(double value) override;
    double maxHP() const override;
    bool isDeath() const override { return hp() <= 0; }
    std::string element() const override;
    Node* view() const override;
    ActiveSkillMonsterArchiveController* activeSkillController() const override;

    /// The same archive by its own kind.
    ActiveSkillPlayerArchiveController& buffs() const;
    const PassiveSkillArchiveController& passiveSkillController() const;
    BuffController& buffController() const;

    /// A monster's skill strikes: the damage is done and stands in the blow.
    AttackOpponentData attackByActive(ActiveSkillMonsterBuff& skill);

    double baseRCR() const; ///< what hearts heal by, with buffs and curses
    void updateRCR();
    void hideRCR(bool value); ///< while another number stands in its place

    /// A card's attack with all that raises it.
    double getAttackByCardIndex(int slot) const;

    /// Lets cards become ready at once that need no more than so many combos.
    void checkExtraSkill(int combo);

    /// Lets buffs go that have run out.
    void checkSkillAlive();

    /// Whether a tap on a card uses its skill.
    void CanClickActive(bool value);

    /// The cards hop whose skill of this kind has worked, a word of PassiveTypeEnum.
    void jump(std::string_view passiveType);

    void showSkillInfo(const BuffIcon& icon);
    void hideCardInfo();

    std::array<Ref<ActiveSkillPlayerBuff>, 6> activeSkillBuffs; ///< by deck slot; null where there is no card
    std::array<Ref<PlayerCard>, 6> cards;
    std::vector<SkillScreenInfo> skillScreenList;

private:
    void addCard(int slot, UserCard* card);
    CardStatusSprite& info();

    struct Parts;
    std::unique_ptr<Parts> _parts;
};
