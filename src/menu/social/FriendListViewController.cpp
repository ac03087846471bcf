#include "menu/social/FriendListViewController.h"

#include "api/FriendsList.h"
#include "base/Text.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/social/FriendPageViewController.h"
#include "menu/social/SelectedFriendViewController.h"
#include "model/ArdentGameNotification.h"
#include "model/WordDataManager.h"

void FriendListViewController::loadView()
{
    _list = make<FriendListView>();
    showBelowTitle(_list);
}

void FriendListViewController::viewDidLoad()
{
    const auto request = make<FriendsList>();
    request->onComplete(this, [this, request = request.get()] { show(request->friends); });
    request->load();
}

void FriendListViewController::show(const std::vector<FriendData>& friends)
{
    const auto& unread = ArdentGameNotification::getInstance();
    for (const auto& player : friends) {
        _list->addCompanion(player, true, *this)->clickNext(this, [this, player] { openFriend(player); });
        for (std::size_t i = 0; i < unread.idList().size(); ++i)
            if (str(unread.idList()[i]) == player.id) _list->addChatNotice(player, unread.numList()[i]);
    }
}

void FriendListViewController::openFriend(const FriendData& player)
{
    calloutViewController()->slideUp(make<SelectedFriendViewController>(
        player, Callback<>(this, [this] { replaceWith(make<FriendListViewController>()); }),
        Callback<>(this, [this, id = player.id] { clearChatNotice(id); }), navigationController()));
}

void FriendListViewController::clearChatNotice(const std::string& friendID)
{
    _list->removeChatNotice(friendID);
    auto& unread = ArdentGameNotification::getInstance();
    if (unread.removeChatList(friendID) < 0) return;
    unread.chatNotic = static_cast<int>(unread.idList().size());
    navigation->uiController()->bottomMenuViewController->updateNumberOnSocialByData();
}

std::string FriendListViewController::title() const
{
    return WordDataManager::WordCode.friendslist;
}

void FriendListViewController::back()
{
    goTo(make<FriendPageViewController>());
}
