#pragma once

#include "api/LoginRequest.h"
#include "shell/LoginModuleView.h"
#include "shell/MainModuleViewController.h"

/// The login screen. Whoever signed in last is let in by themselves; others choose a way in.
class LoginModuleViewController final : public MainModuleViewController {
public:
    /// Calls the function if this client may play on with the server of today.
    void checkVersionUpdate(std::function<void()> _onComplete);

    void processNormalLogin(const std::string& email, const std::string& password, const std::string& captcha);
    void processRegister(const std::string& email, const std::string& password, const std::string& captcha);
    void processFacebookLogin();

protected:
    void loadView() override;

private:
    void start();
    void loginAutomatically(Ref<UserData> player);
    void setUpButtons();

    void handleLoginClickFunction();
    void handleRegisterClickFunction();
    void handleFacebookClickFunction();
    void handleTenlioClickFunction();
    bool isFilledIn() const;

    void openPartnerPage();

    void CheckToken(const std::string& access_token);
    void logIn(Ref<LoginRequest> request, std::function<void(const APIErrorEvent&)> refused);
    void formRefused(const APIErrorEvent& error);
    void tokenRefused(const APIErrorEvent& error);

    /// Gives the screen its touches back, a moment after a failure.
    void TimerEnableView();

    Ref<LoginModuleView> loginModuleView;
    std::string currentServerVersion;
    TimerId ErrorTimeID = 0;
};
