/*
 * Shows who is asking and turns the choice into a request: accepting adds the friend, ignoring
 * removes the entry, and both end in the same steps. Cancelling closes the popup without an
 * answer. Holding the card's picture opens its details.
 */
#include "menu/social/SelectFriendRequestViewController.h"

#include "api/AddFriendAPI.h"
#include "api/RemoveFriendAPI.h"
#include "model/UserData.h"
#include "presentation/SingleCardIconHold.h"

void SelectFriendRequestViewController::loadView()
{
    auto* const popup = fillScreen<SelectFriendRequestView>();
    popup->addFriendInfo(_friend);
    popup->acceptTouch->clickNext(this, [this] { answer<AddFriendAPI>(); });
    popup->ignoreTouch->clickNext(this, [this] { answer<RemoveFriendAPI>(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
    // A player may come without a card, and then there is nothing to hold.
    if (_friend.card) watchCard(*popup->imageTouch);
}

// Any movement of the finger ends the press.
void SelectFriendRequestViewController::watchCard(TouchComposer& card)
{
    const auto detail = make<SingleCardIconHold>(_friend.card, nullptr, view(), this);
    const auto letGo = [this] { cancelAndClear(_hold); };
    // The details open only if the timer runs its full 300 ms; a press of 200 ms cancels it
    // through letGo.
    card.mouseDown(this,
                   [this, detail] { _hold = after(300ms, this, [detail] { detail->callCardDetailFunction(); }); });
    card.mouseMove(this, letGo);
    card.mouseUp(this, letGo);
}

template <class Request>
void SelectFriendRequestViewController::answer()
{
    const auto request = make<Request>(_friend.id);
    const auto answered = [this] {
        // Lowered before the callback, so that whoever is told already sees the new count.
        --UserData::getInstance()->friendsRequest;
        _answered();
        close();
    };
    request->onComplete(this, answered);
    request->onError(this, [answered](const APIErrorEvent& error) {
        // Any other error leaves the count and the popup as they are.
        if (error.code == APIErrorCode::ALREADY_FRIENDS) answered(); // since an earlier try, or on another device
    });
    request->load();
}
