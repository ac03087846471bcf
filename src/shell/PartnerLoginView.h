#pragma once

#include "display/WebView.h"
#include "kit/UIView.h"
#include "shell/PartnerLogin.h"

/// Shows a partner's login page and tells when a player has signed in there.
class PartnerLoginView : public UIView {
public:
    /// The partner's page, and how the address begins to which it leads in the end.
    PartnerLoginView(std::string page, std::string LOGIN_COMPLETE) :
        _page(std::move(page)), LOGIN_COMPLETE(std::move(LOGIN_COMPLETE))
    {
    }

    /// Opens the page at a place in device pixels.
    void openPage(const Rect& place);

    /// The page lies above everything, so it has to go before the game can say anything.
    void ShowWebView(bool isShow);

    Signal<const PartnerLogin&> loginSignal;

    void destroy() override;

private:
    std::string _page, LOGIN_COMPLETE;
    Ref<WebView> _web;
};
