#include "api/DuelRoomListAPI.h"

void DuelRoomListAPI::successHandler(const Value& data)
{
    duelRoomList.clear();
    for (const auto& room : entries(data))
        duelRoomList.push_back({
            .cardid = room["card_id"].toInt(),
            .duelroomid = room["duel_id"].toInt(),
            .element = room["element"].toText(),
            .fbuid = room["fbu_id"].toText(),
            .name = room["name"].toText(),
            .playerid = room["player_id"].toText(),
            .usepassword = room["usepassword"].toInt() != 0,
        });
}
