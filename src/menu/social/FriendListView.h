#pragma once

#include "kit/UIViewController.h"
#include "menu/pages/ListPageView.h"
#include "model/FriendData.h"

/// Other players, one below the other, each with the card that they show.
class FriendListView final : public ListPageView {
public:
    /// Holding a finger on the card opens its detail over the page; the rest of the row is a button.
    Ref<TouchComposerWithSound> addCompanion(const FriendData& player, bool isFriend, UIViewController& page);

    /// Puts the number of unread lines onto the last row.
    void addChatNotice(const FriendData& player, int value);
    void removeChatNotice(const std::string& friendID);

private:
    std::map<std::string, Ref<Node>> _notices; ///< by the friend's id
    Ref<Node> _row;
};
