#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// A line of a chat.
struct ChatData {
    std::string chatID;
    std::string message;
    std::string date;
    std::string name; ///< who wrote it
    std::string playerID;
    std::string timediff; ///< how long ago, in words
};

/// Loads the chat with a friend, the latest line first. The page asks again and again.
class ChatAPI : public BaseCheckXTokenJSONAPI {
public:
    explicit ChatAPI(const std::string& friendid) :
        BaseCheckXTokenJSONAPI("api/chat", {{"friendid", friendid}}, Indicator::none)
    {
        reloadIfFailed = false;
    }

    std::vector<ChatData> chatList;

protected:
    void successHandler(const Value& data) override;
};
