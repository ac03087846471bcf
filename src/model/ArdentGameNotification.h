#pragma once

#include "base/Signal.h"

#include <string_view>
#include <vector>

/// What waits for the player, as the server last told: the numbers on the menu's badges.
class ArdentGameNotification {
public:
    static ArdentGameNotification& getInstance();

    int chatNotic = 0; ///< friends with unread messages
    int giftNotic = 0;
    int duelNotic = 0;
    int friendRequestNotic = 0;
    int friendDuelNotic = 0;

    /// The friends with unread messages, and how many there are of each.
    const std::vector<int>& idList() const { return _idList; }
    const std::vector<int>& numList() const { return _numList; }
    void updateChatList(std::vector<int> friendIDs, std::vector<int> counts);

    /// Removes a friend whose messages were read. Returns where they stood, or -1.
    int removeChatList(std::string_view friendID);

    Signal<> signalUpdateChat; ///< the list was replaced

private:
    ArdentGameNotification() = default;
    std::vector<int> _idList;
    std::vector<int> _numList;
};
