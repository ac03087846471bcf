#include "menu/social/FriendRequestListViewController.h"

#include "api/FriendRequestList.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/social/FriendPageViewController.h"
#include "menu/social/SelectFriendRequestViewController.h"
#include "model/ArdentGameNotification.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

void FriendRequestListViewController::loadView()
{
    _list = make<SocialPageView>();
    showBelowTitle(_list);
}

void FriendRequestListViewController::viewDidAppear(bool animated)
{
    TitledPageViewController::viewDidAppear(animated);
    if (std::exchange(_dataLoaded, true)) return;
    const auto request = make<FriendRequestList>();
    request->onComplete(this, [this, request = request.get()] { show(request->requestedfriends); });
    request->load();
}

void FriendRequestListViewController::show(const std::vector<FriendData>& requests)
{
    ArdentGameNotification::getInstance().friendRequestNotic = UserData::getInstance()->friendsRequest;
    navigation->uiController()->bottomMenuViewController->updateNumberOnSocialByData();
    for (const auto& player : requests)
        _list->addButtonWithIcon(Bigasset::icon_friend, player.name)->clickNext(this, [this, player] {
            const auto refresh = [this] { replaceWith(make<FriendRequestListViewController>()); };
            calloutViewController()->slideUp(
                make<SelectFriendRequestViewController>(player, Callback<>(this, refresh)));
        });
}

std::string FriendRequestListViewController::title() const
{
    return WordDataManager::WordCode.friendrequestlist;
}

void FriendRequestListViewController::back()
{
    goTo(make<FriendPageViewController>());
}
