#pragma once

#include "display/TextField.h"
#include "kit/UIView.h"
#include "model/UserCard.h"
#include "presentation/TouchComposerWithSound.h"

/// The troop's five cards, what they can do together, and the skills that help them.
class ManageTroopView final : public UIView {
public:
    /// Shows the player's troop.
    void installize();

    /// Shows what the troop costs, in red when that is too much.
    void addCostLabel(int totalTroopCost);

    std::array<Ref<TouchComposerWithSound>, 5> slotTouch;

private:
    void addSlot(int slot, const UserCard* card);
    Ref<TouchComposerWithSound> addEmptyPlace(Container& place);
    Ref<TouchComposerWithSound> addCard(Container& place, const UserCard& card);
    void updateTeamParamiter();
};
