#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Writes a line to a friend.
class ChatSayAPI : public BaseCheckXTokenJSONAPI {
public:
    ChatSayAPI(const std::string& friendid, const std::string& message) :
        BaseCheckXTokenJSONAPI("api/chat/say", {{"friendid", friendid}, {"message", message}})
    {
        toldBy = Record::chat;
    }
};
