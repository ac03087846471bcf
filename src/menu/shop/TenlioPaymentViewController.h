#pragma once

#include "api/PartnerPayments.h"
#include "shell/WebSheetViewController.h"

/// The payment page of the partner who publishes the "asia" edition. It stays open until the server has told what was
/// paid.
class TenlioPaymentViewController final : public WebSheetViewController {
public:
    explicit TenlioPaymentViewController(std::string url) : url(std::move(url)) {}

protected:
    Ref<WebSheetView> makeSheet() override { return make<WebSheetView>(url); }
    void closeHandler() override;

private:
    void receive();
    void errorHandler(const APIErrorEvent& error);

    const std::string url;
    Ref<PayTenlioCheckAPI> apiCheckTenlio;
};
