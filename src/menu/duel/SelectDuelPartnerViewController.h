#pragma once

#include "api/DuelRoomRequest.h"
#include "menu/quests/SelectCompanionViewController.h"

/// Who lends a card for a duel. Then the room opens, or the player joins one: the given room tells which.
class SelectDuelPartnerViewController final : public CompanionChoiceViewController {
public:
    explicit SelectDuelPartnerViewController(std::optional<RoomData> roomState = {}) : _room(std::move(roomState)) {}

private:
    void choose(const FightingPartnerData& partner) override;
    Ref<DuelRoomRequest> requestFor(const std::string& partnerID) const;

    const std::optional<RoomData> _room; ///< none for a duel with anybody
};
