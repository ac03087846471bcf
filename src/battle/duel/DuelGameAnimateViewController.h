#pragma once

#include "battle/Done.h"
#include "display/Container.h"
#include "rules/AllDuelPackageData.h"

#include <map>

class AnimateImageText;

/// What flies and counts on the opponent's side of a duel. It changes no numbers.
class DuelGameAnimateViewController : public Object {
public:
    DuelGameAnimateViewController();
    ~DuelGameAnimateViewController() override;
    void destroy() override;

    const Ref<Container> view = make<Container>();

    void countCardCombo(const ElementComboData& combo, Done onComplete);

    /// A blow of the opponent's card. It is done when it lands.
    void opponentAttackToPlayer(const AttackDuelOpponentPackageData& blow, Done onComplete, bool isShowParticle = true);

    /// The opponent's reflecting cards strike back after each blow.
    void mirrorAttackFromOpponent();

private:
    AnimateImageText& number(int card, const std::string& element);
    void hideNumber(int card);

    std::map<int, Ref<AnimateImageText>> dictTextImage; ///< by deck slot, and the hearts' own
};
