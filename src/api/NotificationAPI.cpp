#include "api/NotificationAPI.h"

#include "base/Number.h"
#include "base/Text.h"

void NotificationAPI::successHandler(const Value& data)
{
    chat_notic = 0;
    if (const auto& chat = data["chat"]; !chat.isNone()) {
        chatFriendIDs.clear();
        chatCounts.clear();
        for (const auto& entry : split(chat.toText(), ',')) {
            auto pair = split(entry, ':');
            pair.resize(2);
            chatFriendIDs.push_back(toInt(pair[0]));
            chatCounts.push_back(toInt(pair[1]));
        }
        chat_notic = static_cast<int>(chatFriendIDs.size());
    }
    duel_notic = data["duel"].toInt();
    friendRequest_notic = data["friend_request"].toInt();
    friendDuel_notic = data["friend_room"].toInt();
    gift_notic = data["gift"].toInt();
    player().friendsRequest = friendRequest_notic;
}
