#pragma once

#include "battle/skills/ActiveSkillMonsterBuff.h"
#include "model/UserCard.h"

class PassiveSkillArchiveController;
class PlayerCard;

/// The active skill of a card of the deck. A tap on the card uses it.
class ActiveSkillPlayerBuff : public ActiveSkillMonsterBuff {
public:
    ActiveSkillPlayerBuff(IHeroViewController* owner, ActiveSkillMonsterArchiveController* archive,
                          const PassiveSkillArchiveController& passives, bool isCopyCard = false);

    ActiveSkillPlayerBuff* initWithCardIndex(int slot, UserCard* card);

    /// The skill that another card or a monster has, used once from a card's slot.
    Ref<ActiveSkillPlayerBuff> copyOf(const SkillCountdown& skill) const;

    /// The same skill for another target, with the same rounds to run.
    Ref<ActiveSkillPlayerBuff> cloneMeUserData() const;

    int cardIndex = -1;       ///< the deck slot; for a copy, that of the card that copied
    int activeSkillExtra = 0; ///< combos that ready it at once; 0 for none
    const bool isCopyCard;
    Ref<UserCard> userCard;
    Weak<PlayerCard> playerCard;

    bool isRequireAimMonster() const; ///< it works on one monster, which the player must have aimed at
    bool attacksAll() const;          ///< a storm of its element takes the place of the flying blows
    bool strikes() const;             ///< its effect takes a while to land
    bool copiesSkill() const;         ///< the player chooses another's skill to use

    bool isReadyToUse() const { return _isReadyToUse; }
    void isReadyToUse(bool value) { _isReadyToUse = value && activeSkillRound > 0; }

    void decreaseTurnCountDown() override;
    void checkActivate(); ///< lets the card rise once it is charged
    void instantTurn();   ///< charges it at once
    void checkExtraSkill(int combo);

    /// A tap on the card. It may refuse with a message, and it asks the player first if asked to.
    void clickActiveSkill(bool isConfirm = false);
    bool checkCanUseSkill() const;

    BuffState state() const override { return {true, cardIndex, activeSkill->skillID(), aliveActiveRound}; }

private:
    void showSplash();
    bool isTooLate() const; ///< the time of a duel's turn has run out
    void useActiveSkill();
    void work();
    void last(int rounds);
    void curseEnemies(int rounds);

    const PassiveSkillArchiveController& _passives;
    bool _isReadyToUse = false;
};
