#include "shell/PartnerLoginViewController.h"

#include "kit/UICalloutViewController.h"
#include "model/ApplicationCommands.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

Ref<WebSheetView> PartnerLoginViewController::makeSheet()
{
    const auto login = makeView();
    login->loginSignal.addOnce(this, [this](const PartnerLogin& login) { completeLogin(login); });
    return login;
}

void PartnerLoginViewController::completeLogin(const PartnerLogin& login)
{
    sheet()->ShowWebView(false);
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    const auto request =
        make<TenlioLoginAPI>(login.game, login.sid, login.id, login.website, login.time, login.key, serverVersion);
    request->onComplete(this, [this, request = request.get()] { parseAPI(request->ud); });
    request->onError(this, [this](const APIErrorEvent& error) { errorHandle(error); });
    request->load();
}

void PartnerLoginViewController::parseAPI(Ref<UserData> player)
{
    ArdentideUtil::hideSpinner();
    calloutViewController()->slideOff(this);
    make<LoginCompletedCommand>(std::move(player))->exec();
}

void PartnerLoginViewController::errorHandle(const APIErrorEvent& error)
{
    ArdentideUtil::hideSpinner();
    ArdentideUtil::alert(error.errorMessage);
    onComplete();
}

void PartnerLoginViewController::closeHandler()
{
    slideOff();
    onComplete();
}
