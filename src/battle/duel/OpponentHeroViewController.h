#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/TroopHeroViewController.h"
#include "rules/AllDuelPackageData.h"

class ActiveSkillOpponentArchiveController;
class UserCard;

/// The other player's troop in a duel. It plays on another device: what that one sends is shown here. The player's own
/// blows strike it by the same rules as the player's troop.
class OpponentHeroViewController final : public TroopHeroViewController {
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
    void updateStatusIcon() override { updateRCR(); }
    std::string element() const override;
    ActiveSkillMonsterArchiveController* activeSkillController() const override;

    ActiveSkillOpponentArchiveController& buffs() const;
    void updateRCR();

    /// Shows how far the cards are charged, as the other device has told.
    void updateActiveTurnStatusAllCard(const SkillCounters& counters);

    /// The cards hop whose skill of this kind has worked, a word of PassiveTypeEnum.
    void fall(std::string_view passiveType);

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
