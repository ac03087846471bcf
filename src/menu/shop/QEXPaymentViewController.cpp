#include "menu/shop/QEXPaymentViewController.h"

#include "api/PartnerPayments.h"
#include "menu/shop/PaidGems.h"
#include "presentation/ArdentideUtil.h"

void QEXPaymentViewController::closeHandler()
{
    const auto apiCheckPayQex = make<PayQEXCheckAPI>();
    apiCheckPayQex->onComplete(nullptr, [request = apiCheckPayQex.get(), onBuyComplete = onBuyComplete] {
        celebrateGems(request->gems);
        onBuyComplete();
    });
    apiCheckPayQex->onError(nullptr, [onBuyComplete = onBuyComplete](const APIErrorEvent& error) {
        onBuyComplete();
        if (error.code == APIErrorCode::SERVER_ERROR) ArdentideUtil::alert(error.errorMessage);
    });
    apiCheckPayQex->load();
    slideOff();
}
