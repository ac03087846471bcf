#pragma once

#include "api/TenlioLoginAPI.h"
#include "kit/UIViewController.h"
#include "shell/PartnerLoginView.h"

/// The sheet on which a partner's players sign in. Each partner has a class of its own, which knows the pages.
class PartnerLoginViewController : public UIViewController {
public:
    /// The function gives the login screen its touches back.
    PartnerLoginViewController(std::string serverVersion, Callback<> onComplete) :
        serverVersion(std::move(serverVersion)), onComplete(std::move(onComplete))
    {
    }

protected:
    void loadView() override;
    virtual Ref<PartnerLoginView> makeView() const = 0;

private:
    void addCloseButton();
    void completeLogin(const PartnerLogin& login);
    void parseAPI(Ref<UserData> player);
    void errorHandle(const APIErrorEvent& error);
    void closeHandler();

    std::string serverVersion;
    Callback<> onComplete;
    Ref<PartnerLoginView> _sheet;
};
