/*
 * Fills the social page with rows that lead to friends, gifts, invitations and rewards. The badge
 * counts and the player's referer state are read once, while the page is built. The row for redeem
 * codes depends on the server, so a request goes out last and its answer adds that row below the
 * others.
 */
#include "menu/social/SocialPageViewController.h"

#include "api/RedeemAbleAPI.h"
#include "menu/popups/DailyLoginPopupViewController.h"
#include "menu/social/CodePageViewController.h"
#include "menu/social/FriendPageViewController.h"
#include "menu/social/GiftPageViewController.h"
#include "menu/social/InviteFriendPageViewController.h"
#include "menu/social/SocialPageView.h"
#include "model/ArdentGameNotification.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "shell/GoogleAnalyticsManager.h"

void SocialPageViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Social");
    const auto& words = WordDataManager::WordCode;
    const auto& waiting = ArdentGameNotification::getInstance();
    const auto list = make<SocialPageView>();
    showBelowTitle(list);

    // One badge stands for both kinds of news: 2 friend requests and 3 friends with unread
    // messages show 5.
    list->addButtonWithIcon(Bigasset::icon_friend, words.friends, waiting.friendRequestNotic + waiting.chatNotic)
        ->clickNext(this, opens<FriendPageViewController>());
    list->addButtonWithIcon(Bigasset::icon_gift_bag, words.gift, waiting.giftNotic)
        ->clickNext(this, opens<GiftPageViewController>());
    list->addButtonWithIconAndImage(Bigasset::icon_friend2, words.invitationreward, Bigasset::sociallist_invite_bg)
        ->clickNext(this, opens<InviteFriendPageViewController>());
    list->addButtonWithIconAndImage(Bigasset::icon_daily, words.dailyloginreward, Bigasset::sociallist_daily_bg)
        ->clickNext(this, [this] { calloutViewController()->slideUp(make<DailyLoginPopupViewController>()); });
    // A player who already has a referer doesn't get this row.
    if (!UserData::getInstance()->hasreferer)
        list->addButtonWithIconAndImage(Bigasset::icon_referer, words.refererid, Bigasset::sociallist_referer_bg)
            ->clickNext(this, opens<RefererIDPageViewController>());

    const auto request = make<RedeemAbleAPI>();
    // The callback holds the request by plain pointer, because a Ref would make the request keep
    // itself alive through its own callback. The list is held by Ref, since the row is added after
    // this method may have returned.
    request->onComplete(this, [this, list, request = request.get()] {
        if (!request->isRedeemAble) return;
        list->addButtonWithIconAndImage(Bigasset::icon_notice, WordDataManager::WordCode.redeemcode,
                                        Bigasset::sociallist_redeemcode_bg)
            ->clickNext(this, opens<RedeemCodePageViewController>());
    });
    // Starts only when the callback is in place, so that the answer can't be missed.
    request->load();
}

std::string SocialPageViewController::title() const
{
    return WordDataManager::WordCode.social;
}
