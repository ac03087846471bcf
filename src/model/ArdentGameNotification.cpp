/*
 * Holds what waits for the player, with friends and their message counts in two lists that belong
 * together by position.
 */
#include "model/ArdentGameNotification.h"

#include "base/Number.h"

#include <algorithm>

ArdentGameNotification& ArdentGameNotification::getInstance()
{
    static ArdentGameNotification notification;
    return notification;
}

void ArdentGameNotification::updateChatList(std::vector<int> friendIDs, std::vector<int> counts)
{
    // Missing counts become 0 and surplus ones are dropped, so that both lists have the same
    // length.
    counts.resize(friendIDs.size());
    _idList = std::move(friendIDs);
    _numList = std::move(counts);
    signalUpdateChat.dispatch();
}

// Erases at the same position in both lists and doesn't dispatch signalUpdateChat.
int ArdentGameNotification::removeChatList(std::string_view friendID)
{
    const auto found = std::ranges::find(_idList, toInt(friendID));
    if (found == _idList.end()) return -1;
    const auto position = found - _idList.begin();
    _idList.erase(found);
    _numList.erase(_numList.begin() + position);
    return static_cast<int>(position);
}
