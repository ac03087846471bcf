#include "menu/popups/PopupInviteFriendViewController.h"

#include "api/AddFriendAPI.h"
#include "model/GameInitialData.h"
#include "presentation/ArdentideUtil.h"

void PopupInviteFriendViewController::loadView()
{
    auto* const popup = fillScreen<PopupInviteFriendView>();
    popup->addCompanion(_player);
    popup->addQuestion(_question);
    popup->okTouch->clickNext(this, [this] { invite(); });
    popup->cancelTouch->clickBack(this, [this] { leave(_cancel); });
    if (_player.card) _cardDetail = make<SingleCardIconHold>(_player.card, popup->cardImage, popup, this);
}

void PopupInviteFriendViewController::invite()
{
    const auto request = make<AddFriendAPI>(_player.id);
    request->onComplete(this, [this] { leave(_ok); });
    // A list may still show a friend as a stranger.
    request->onError(this, [this](const APIErrorEvent& error) {
        if (error.code == APIErrorCode::ALREADY_FRIENDS)
            ArdentideUtil::alert(error.errorMessage, {this, [this] { leave(_cancel); }});
    });
    request->load();
}

void PopupInviteFriendViewController::leave(Callback<>& then)
{
    GameInitialData::newFriendData.reset();
    close();
    then.finish();
}

void PopupInviteFriendViewController::destroy()
{
    if (_cardDetail) _cardDetail->destroy();
    PopupBaseViewController::destroy();
}
