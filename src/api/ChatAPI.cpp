#include "api/ChatAPI.h"

void ChatAPI::successHandler(const Value& data)
{
    chatList.clear();
    for (const auto& line : entries(data))
        chatList.push_back({
            .chatID = line["chat_id"].toText(),
            .message = line["chat_message"].toText(),
            .date = line["chat_time"].toText(),
            .name = line["name"].toText(),
            .playerID = line["player_id"].toText(),
            .timediff = line["timediff"].toText(),
        });
    recordSeen(Record::chat);
}
