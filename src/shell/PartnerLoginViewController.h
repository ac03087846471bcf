#pragma once

#include "api/TenlioLoginAPI.h"
#include "shell/PartnerLoginView.h"
#include "shell/WebSheetViewController.h"

/// The sheet on which a partner's players sign in. Each partner has a class of its own, which knows the pages.
class PartnerLoginViewController : public WebSheetViewController {
public:
    /// The function gives the login screen its touches back.
    PartnerLoginViewController(std::string serverVersion, Callback<> onComplete) :
        serverVersion(std::move(serverVersion)), onComplete(std::move(onComplete))
    {
    }

protected:
    Ref<WebSheetView> makeSheet() override;
    virtual Ref<PartnerLoginView> makeView() const = 0;
    void closeHandler() override;

private:
    void completeLogin(const PartnerLogin& login);
    void parseAPI(Ref<UserData> player);
    void errorHandle(const APIErrorEvent& error);

    std::string serverVersion;
    Callback<> onComplete;
};
