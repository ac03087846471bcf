#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Leaves a duel, or a room in which one waits for it.
class DuelRoomLeaveAPI : public BaseCheckXTokenJSONAPI {
public:
    DuelRoomLeaveAPI() : BaseCheckXTokenJSONAPI("api/duel/leave") {}
};
