#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// An open duel room.
struct DuelRoomData {
    int cardid = 0; ///< the card that its owner shows
    int duelroomid = 0;
    std::string element;
    std::string fbuid;
    std::string name;
    std::string playerid;
    bool usepassword = false;
};

/// Lists the open duel rooms.
class DuelRoomListAPI : public BaseCheckXTokenJSONAPI {
public:
    DuelRoomListAPI() : BaseCheckXTokenJSONAPI("api/duel/roomlist") {}

    std::vector<DuelRoomData> duelRoomList;

protected:
    void successHandler(const Value& data) override;
};
