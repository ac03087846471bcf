#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "rules/AllDuelPackageData.h"

#include <array>

class ActiveSkillOpponentArchiveController;
class ActiveSkillPlayerBuff;
class BuffController;
class PassiveSkillArchiveController;
class PlayerCard;
class UserCard;

/// The other player's troop in a duel. It plays on another device: what that one sends is shown here. The player's own
/// blows strike it by the same rules as the player's troop.
class OpponentHeroViewController final : public IHeroViewController {
public:
    OpponentHeroViewController();
    ~OpponentHeroViewController() override;

    /// Builds the troop from the duel's data.
    void initialize();
    void destroy() override;

    Point getPositionForParticleToAttack() const override { return {200, 80}; }
    Hit attack(AttackOpponentData& blow) override;
    void attackNoDeffence(double) override {} ///< the other device tells
    void lostLife(double power, double percent, Done onComplete = {}) override;
    void heal(double amount) override { hp(hp() + amount); }
    void updateHPStatus(Done onComplete = {}) override;
    void addTurn() override;
    void updateTurn() override;
    void updateStatusIcon() override { updateRCR(); }
    bool isMute() const override;
    void isMute(bool value) override;
    double hp() const override;
    void hp(double value) override;
    double maxHP() const override;
    bool isDeath() const override { return hp() <= 0; }
    std::string element() const override;
    Node* view() const override;
    ActiveSkillMonsterArchiveController* activeSkillController() const override;

    ActiveSkillOpponentArchiveController& buffs() const;
    const PassiveSkillArchiveController& passiveSkillController() const;
    BuffController& buffController() const;
    void updateRCR();
    void checkSkillAlive();

    /// Shows how far the cards are charged, as the other device has told.
    void updateActiveTurnStatusAllCard(const SkillCounters& counters);

    /// The cards hop whose skill of this kind has worked, a word of PassiveTypeEnum.
    void fall(std::string_view passiveType);

    std::array<Ref<ActiveSkillPlayerBuff>, 6> activeSkillBuffs; ///< by deck slot; null where there is no card
    std::array<Ref<PlayerCard>, 6> cards;

private:
    void addCard(int slot, UserCard* card);

    struct Parts;
    std::unique_ptr<Parts> _parts;
};

/// The enemy side of a duel: one troop.
class OpponentGroupViewController final : public IEnemyGroupViewController {
public:
    const Ref<OpponentHeroViewController> opponentHeroController = make<OpponentHeroViewController>();

    void installize() override { opponentHeroController->initialize(); }
    std::vector<AttackOpponentData> attackByPuzzle(const AttackOpponentData& blow, bool isMoreOrEqual5) override;
    std::vector<AttackOpponentData> attackByActive(ActiveSkillPlayerBuff& skill) override;
    void lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero = nullptr) override;
    bool isDeath() const override { return opponentHeroController->isDeath(); }
    Heroes heroes() const override { return {opponentHeroController}; }
    Node* view() const override { return opponentHeroController->view(); }
    void destroy() override;
};
