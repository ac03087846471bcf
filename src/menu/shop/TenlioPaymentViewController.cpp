#include "menu/shop/TenlioPaymentViewController.h"

#include "menu/shop/PaidGems.h"
#include "presentation/ArdentideUtil.h"

void TenlioPaymentViewController::closeHandler()
{
    apiCheckTenlio = make<PayTenlioCheckAPI>();
    apiCheckTenlio->onComplete(this, [this] { receive(); });
    apiCheckTenlio->onError(this, [this](const APIErrorEvent& error) { errorHandler(error); });
    apiCheckTenlio->load();
}

void TenlioPaymentViewController::receive()
{
    slideOff();
    celebrateGems(apiCheckTenlio->gems);
}

void TenlioPaymentViewController::errorHandler(const APIErrorEvent& error)
{
    if (error.code == APIErrorCode::SERVER_ERROR) { // something may be paid: the player can ask again
        sheet()->ShowWebView(false);
        return ArdentideUtil::alert(error.errorMessage, {this, [this] { sheet()->ShowWebView(true); }});
    }
    slideOff();
}
