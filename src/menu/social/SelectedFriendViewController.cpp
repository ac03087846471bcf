/*
 * Connects the buttons of a friend's popup to the card's details, a chat or the removal of the
 * friend. The chat opens on the stack of pages given by the caller, not inside the popup, which
 * then closes.
 */
#include "menu/social/SelectedFriendViewController.h"

#include "api/RemoveFriendAPI.h"
#include "menu/social/ChatPageViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "presentation/SingleCardIconHold.h"

void SelectedFriendViewController::loadView()
{
    auto* const popup = fillScreen<SelectedFriendView>();
    popup->addFriendInfo(_friend);
    popup->profileTouch->clickNext(this, [this] { openDetail(); });
    popup->chatTouch->clickNext(this, [this] { openChat(); });
    popup->removeFriendTouch->clickBack(this, [this] { askToRemove(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void SelectedFriendViewController::openDetail()
{
    if (_friend.card)
        make<SingleCardIconHold>(_friend.card, nullptr, view(), this, _pages->view())->callCardDetailFunction();
}

void SelectedFriendViewController::openChat()
{
    // The chat receives the same function, so that it can report lines read later on; the call
    // below reports those read by opening it.
    _pages->pushViewControllerAnimated(make<ChatPageViewController>(_friend.name, _friend.id, _linesRead));
    _linesRead();
    close();
}

void SelectedFriendViewController::askToRemove()
{
    // Nothing is sent until the player confirms.
    calloutViewController()->slideUp(make<PopupOkAndCancelViewController>(
        view()->width() - 80, 240, "This Friend will be Delete ", Callback<>(this, [this] { remove(); })));
}

void SelectedFriendViewController::remove()
{
    const auto request = make<RemoveFriendAPI>(_friend.id);
    // The caller is told only after the server has agreed, and before the popup closes.
    request->onComplete(this, [this] {
        _removed();
        close();
    });
    request->load();
}
