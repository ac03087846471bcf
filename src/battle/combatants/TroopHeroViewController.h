#pragma once

#include "battle/combatants/IHeroViewController.h"
#include "rules/TroopFighter.h"

#include <array>
#include <optional>
#include <set>

class ActiveSkillPlayerBuff;
class BuffController;
class PlayerCard;
class PlayerHeroView;
class UserCard;

/// A troop whose cards fight as one: the player's, and the opponent's in a duel.
class TroopHeroViewController : public IHeroViewController {
public:
    ~TroopHeroViewController() override;
    void destroy() override;

    void updateHPStatus(Done onComplete = {}) override;
    void addTurn() override;
    void updateTurn() override;
    bool isMute() const override { return _isMute; }
    void isMute(bool value) override;
    double hp() const override { return _troop ? _troop->hp() : 0; }
    void hp(double value) override { _troop->hp(value); }
    double maxHP() const override { return _troop->maxHP(); }
    bool isDeath() const override { return hp() <= 0; }
    Node* view() const override;

    const PassiveSkillArchiveController& passiveSkillController() const { return _troop->passives; }
    BuffController& buffController() const;

    void hideRCR(bool value); ///< while another number stands in its place

    /// Lets buffs go that have run out.
    void checkSkillAlive();

    std::array<Ref<ActiveSkillPlayerBuff>, 6> activeSkillBuffs; ///< by deck slot; null where there is no card
    std::array<Ref<PlayerCard>, 6> cards;

protected:
    explicit TroopHeroViewController(Ref<PlayerHeroView> view);

    void showCard(int slot, UserCard& card);

    /// The cards that have a passive skill of this kind, a word of PassiveTypeEnum.
    std::set<int> slotsWithPassive(std::string_view passiveType) const;

    const Ref<PlayerHeroView> _view;
    const Ref<BuffController> _icons;
    std::optional<TroopFighter> _troop;

private:
    bool _isMute = false;
};
