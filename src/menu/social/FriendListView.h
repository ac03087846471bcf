#pragma once

#include "menu/quests/CompanionList.h"
#include "model/FriendData.h"

/// Friends, or the players that a search has found.
class FriendListView final : public CompanionList {
public:
    Ref<TouchComposerWithSound> addCompanion(const FriendData& player, bool isFriend, UIViewController& page);

    /// Puts the number of unread lines onto the last row.
    void addChatNotice(const FriendData& player, int value);
    void removeChatNotice(const std::string& friendID);

private:
    std::map<std::string, Ref<Node>> _notices; ///< by the friend's id
    double _rowY = 0;                          ///< of the last row
};
