#include "api/DuelRoomRequest.h"

void DuelRoomRequest::successHandler(const Value& data)
{
    const auto& info = record(data["info"]);
    const bool isOwner = info["a_player_id"].toText() == player().id();
    roomState = RoomData(isOwner ? RoomData::PLAYER_AS_OWNER : RoomData::PLAYER_AS_JOINER, RoomData::RANDOM_BATTLE);
    roomState.roomID = info["duel_id"].toInt();
    player().tuneEnergy(data["energy"].toInt(), player().maxEnergy(), data["energytime"].toInt());
}

void DuelRoomRequest::errorHandler(const std::string& description, int code)
{
    errorStr = description;
    BaseCheckXTokenJSONAPI::errorHandler(description, code);
}
