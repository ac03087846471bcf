#include "menu/social/InviteFriendPageViewController.h"

#include "api/MyReferAPI.h"
#include "base/Text.h"
#include "kit/UICalloutViewController.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void InviteFriendPageViewController::loadView()
{
    inviteFriendPageView = make<InviteFriendPageView>();
    showBelowTitle(inviteFriendPageView);
}

void InviteFriendPageViewController::viewDidLoad()
{
    const auto request = make<MyReferAPI>();
    request->onComplete(this, [this, request = request.get()] { loadPicture(request->myRefer); });
    request->onError(this, [this](const APIErrorEvent&) {
        calloutViewController()->slideUp(
            make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.failtoloadrefer));
    });
    request->load();
}

void InviteFriendPageViewController::loadPicture(int referCount)
{
    const auto path = str("spritesheet/", WordDataManager::core().language(), "/inviteBG.png");
    loader = make<ImageLoader>(path, this, [this, referCount](Bitmap& picture) {
        inviteFriendPageView->addBG(Texture::fromBitmap(picture), *this);
        inviteFriendPageView->addChecker(referCount);
    });
}

void InviteFriendPageViewController::destroy()
{
    if (loader) loader->destroy();
    TitledPageViewController::destroy();
}

std::string InviteFriendPageViewController::title() const
{
    return WordDataManager::WordCode.invitationreward;
}
