#pragma once

#include "model/ArdentideSetting.h"
#include "shell/WebSheetViewController.h"

/// The payment page of the partner of the "qex" edition, at the address that the payment has left in the settings. It
/// closes at once; what was paid comes after it.
class QEXPaymentViewController final : public WebSheetViewController {
public:
    explicit QEXPaymentViewController(Callback<> onComplete) : onBuyComplete(std::move(onComplete)) {}

protected:
    Ref<WebSheetView> makeSheet() override { return make<WebSheetView>(ArdentideSetting::PaymentQexURL); }
    void closeHandler() override;

private:
    Callback<> onBuyComplete;
};
