#include "menu/duel/SelectDuelPartnerViewController.h"

#include "api/CreateRoomAPI.h"
#include "api/DuelRoomRandomAPI.h"
#include "api/DuelRoomWithFriendAPI.h"
#include "kit/UICalloutViewController.h"
#include "menu/duel/DualRoomViewController.h"
#include "presentation/PopupConfirmWithOKViewController.h"

Ref<DuelRoomRequest> SelectDuelPartnerViewController::requestFor(const std::string& partnerID) const
{
    if (!_room) return make<DuelRoomRandomAPI>(partnerID);
    if (_room->room_state() == RoomData::PLAYER_AS_JOINER)
        return make<DuelRoomWithFriendAPI>(_room->roomID, _room->password(), partnerID);
    return make<CreateRoomAPI>(partnerID, !_room->password().empty(), _room->password());
}

void SelectDuelPartnerViewController::choose(const FightingPartnerData& partner)
{
    const auto request = requestFor(partner.playerID);
    request->onComplete(this, [this, partner, request = request.get()] {
        navigationController()->pushViewControllerAnimated(make<DualRoomViewController>(request->roomState, partner));
    });
    request->onError(this, [this](const APIErrorEvent& error) {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(error.errorMessage));
    });
    request->load();
}
