#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"
#include "model/RoomData.h"

/// What the ways into a duel room have in common: they cost energy and bring the room.
class DuelRoomRequest : public BaseCheckXTokenJSONAPI {
public:
    RoomData roomState;
    std::string errorStr; ///< why the server refused

protected:
    DuelRoomRequest(std::string path, Parameters uv) : BaseCheckXTokenJSONAPI(std::move(path), std::move(uv))
    {
        toldBy = Record::player;
    }

    void successHandler(const Value& data) override;
    void errorHandler(const std::string& description, int code) override;
};
