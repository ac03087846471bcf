#include "api/NotificationAPI.h"

#include "base/Number.h"
#include "base/Text.h"
#include "model/ArdentGameNotification.h"

void NotificationAPI::successHandler(const Value& data)
{
    std::vector<int> friendIDs, counts;
    if (const auto& chat = data["chat"]; !chat.isNone()) // none: nobody has written
        for (const auto& entry : split(chat.toText(), ',')) {
            auto pair = split(entry, ':');
            pair.resize(2);
            friendIDs.push_back(toInt(pair[0]));
            counts.push_back(toInt(pair[1]));
        }
    chat_notic = static_cast<int>(friendIDs.size());
    ArdentGameNotification::getInstance().updateChatList(std::move(friendIDs), std::move(counts));
    duel_notic = data["duel"].toInt();
    friendRequest_notic = data["friend_request"].toInt();
    friendDuel_notic = data["friend_room"].toInt();
    gift_notic = data["gift"].toInt();
    player().friendsRequest = friendRequest_notic;
    player().gifts_number = gift_notic;
}
