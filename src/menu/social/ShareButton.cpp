/*
 * A button that asks for confirmation, then sends a post built by the caller's function, and
 * reports a failure in a popup. It works through the page's callout controller, so the page must
 * outlive its handlers.
 */
#include "menu/social/ShareButton.h"

#include "kit/UICalloutViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "presentation/TouchComposerWithSound.h"

ShareButton::ShareButton(UIViewController& page, MakePost makePost) :
    ButtonLabel(make<Image>(Bigasset::btn_blue_with_bolder), WordDataManager::WordCode.share,
                WordDataManager::CorrectFont("Kozuka"), 24)
{
    const UserData& player = *UserData::getInstance();
    // Shown only to players who are logged in through Facebook and hold an access token.
    visible(!player.accessToken.empty() && player.loginType == UserData::LOGIN_FACEBOOK);

    // makePost is copied, as the parameter is gone by the time of a tap, and it runs anew for each
    // confirmed share.
    const auto post = [&page, makePost] {
        const auto request = makePost();
        request->onError(&page, [&page](const APIErrorEvent&) {
            page.calloutViewController()->slideUp(
                make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.failtoshare));
        });
        request->load();
    };
    make<TouchComposerWithSound>(this)->initAsAlphaButtonWithSound()->clickNext(&page, [&page, post] {
        page.calloutViewController()->slideUp(make<PopupOkAndCancelViewController>(
            page.view()->width() - 80, 240, WordDataManager::WordCode.doyouwanttoshare, Callback<>(&page, post)));
    });
}
