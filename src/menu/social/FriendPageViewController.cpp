#include "menu/social/FriendPageViewController.h"

#include "menu/social/FriendListViewController.h"
#include "menu/social/FriendRequestListViewController.h"
#include "menu/social/SearchFriendViewController.h"
#include "menu/social/SocialPageView.h"
#include "menu/social/SocialPageViewController.h"
#include "model/ArdentGameNotification.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

void FriendPageViewController::loadView()
{
    const auto& words = WordDataManager::WordCode;
    const auto list = make<SocialPageView>();
    showBelowTitle(list);
    const int unread = ArdentGameNotification::getInstance().chatNotic;
    const int requests = UserData::getInstance()->friendsRequest;
    const auto& icon = Bigasset::icon_friend;
    list->addButtonWithIcon(icon, words.searchfriends)->clickNext(this, opens<SearchFriendViewController>());
    list->addButtonWithIcon(icon, words.friendslist, unread)->clickNext(this, opens<FriendListViewController>());
    list->addButtonWithIcon(icon, words.friendsrequest, requests)
        ->clickNext(this, opens<FriendRequestListViewController>());
}

std::string FriendPageViewController::title() const
{
    return WordDataManager::WordCode.friends;
}

// What waits may have changed on the pages above.
void FriendPageViewController::back()
{
    goTo(make<SocialPageViewController>());
}
