#pragma once

#include "base/Signal.h"
#include "shell/PartnerLogin.h"
#include "shell/WebSheetView.h"

/// Shows a partner's login page and tells when a player has signed in there.
class PartnerLoginView : public WebSheetView {
public:
    /// The partner's page, and how the address begins to which it leads in the end.
    PartnerLoginView(std::string page, std::string LOGIN_COMPLETE) :
        WebSheetView(std::move(page)), LOGIN_COMPLETE(std::move(LOGIN_COMPLETE))
    {
    }

    Signal<const PartnerLogin&> loginSignal;

protected:
    void locationChanged(const std::string& address) override
    {
        if (const auto login = PartnerLogin::read(address, LOGIN_COMPLETE)) loginSignal.dispatch(*login);
    }

private:
    const std::string LOGIN_COMPLETE;
};
