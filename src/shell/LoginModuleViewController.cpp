#include "shell/LoginModuleViewController.h"

#include "api/LoginAPI.h"
#include "api/LoginFacebookAPI.h"
#include "api/RegisterAPI.h"
#include "api/ServerVersionAPI.h"
#include "base/Settings.h"
#include "display/WebView.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "kit/Validate.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/GameMetaData.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/SocialNetwork.h"
#include "presentation/TutorialManager.h"
#include "shell/GoogleAnalyticsManager.h"
#include "shell/LoginStore.h"
#include "shell/TenlioLoginViewController.h"
#include "shell/VKDLoginViewController.h"

namespace {
const CWordCode& words = WordDataManager::WordCode;

void completeLogin(Ref<UserData> player)
{
    make<LoginCompletedCommand>(std::move(player))->exec();
}
}

void LoginModuleViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Login");
    loginModuleView = make<LoginModuleView>();
    loginModuleView->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(loginModuleView->initWithFrame(MainScreen::FRAME_FIX));
    TutorialManager::getInstance()->startLoadAsset({this, [this] {
                                                        loginModuleView->loadSpashScreen({this, [this] { start(); }});
                                                    }});
}

void LoginModuleViewController::start()
{
    TutorialProgressStore::prepareLogin();
    GameSoundManager::getInstance().playScreenBGM();
    if (const auto player = LoginStore::load())
        loginAutomatically(player);
    else
        setUpButtons();
}

void LoginModuleViewController::loginAutomatically(Ref<UserData> player)
{
    ArdentideUtil::showSpinner(words.loading);
    after(1s, this, [this, player] { checkVersionUpdate([player] { completeLogin(player); }); });
}

void LoginModuleViewController::setUpButtons()
{
    LoginModuleView& screen = *loginModuleView;
    if (screen.isShowTenlioLogin) {
        screen.ShowTenlioLoginBtn();
        screen.loginTenlioTouch->clickNext(this, [this] { handleTenlioClickFunction(); });
        return;
    }
    screen.ShowLoginBtn();
    screen.facebookTouch->clickNext(this, [this] { handleFacebookClickFunction(); });
    screen.loginconfirmTouch->clickNext(this, [this] { handleLoginClickFunction(); });
    screen.registerconfirmTouch->clickNext(this, [this] { handleRegisterClickFunction(); });
}

void LoginModuleViewController::checkVersionUpdate(std::function<void()> _onComplete)
{
    if (SocialNetwork::instance) SocialNetwork::instance->closeSession();
    ArdentideUtil::showSpinner(words.loading); // a server that is away takes its time to be missed
    const auto request = make<ServerVersionAPI>();
    request->onComplete(this, [this, _onComplete, request = request.get()] {
        ArdentideUtil::hideSpinner();
        currentServerVersion = request->serverCurrentVersion;
        if (!ArdentideUtil::isNewerVersion(currentServerVersion, GameMetaData::GAMEVERSION)) return _onComplete();
        const bool apple = ArdentideSetting::DeviceOS == "ios";
        const auto& store = apple ? ArdentideSetting::appStoreURL : ArdentideSetting::playStoreURL;
        ArdentideUtil::alert(words.pleaseupdategame, {nullptr, [store] { ArdentideUtil::openAddress(store); }});
    });
    request->onError(this, [this](const APIErrorEvent& error) {
        ArdentideUtil::hideSpinner();
        ArdentideUtil::alert(error.errorMessage);
        setUpButtons();
        TimerEnableView();
    });
    request->load();
}

bool LoginModuleViewController::isFilledIn() const
{
    const LoginForm& form = *loginModuleView->form;
    for (const auto& field : {form.idField, form.passwordField, form.passwordConfirmField, form.captchaField})
        if (field && field->text().empty()) return false;
    return true;
}

void LoginModuleViewController::handleLoginClickFunction()
{
    const LoginForm& form = *loginModuleView->form;
    if (!form.hasCaptcha()) return loginModuleView->reloadCaptha();
    if (!isFilledIn()) return ArdentideUtil::alert(words.pleasefillmissdata);
    if (!Validate::email(form.idField->text())) return ArdentideUtil::alert(words.invalidemailformat);
    loginModuleView->touchable(false);
    processNormalLogin(form.idField->text(), form.passwordField->text(), form.captchaField->text());
}

void LoginModuleViewController::handleRegisterClickFunction()
{
    const LoginForm& form = *loginModuleView->form;
    if (!form.hasCaptcha()) return loginModuleView->reloadCaptha();
    if (!isFilledIn()) return ArdentideUtil::alert(words.pleasefillmissdata);
    if (!Validate::email(form.idField->text())) return ArdentideUtil::alert(words.invalidemailformat);
    if (form.passwordField->text() != form.passwordConfirmField->text())
        return ArdentideUtil::alert(words.passwordmismatch);
    loginModuleView->touchable(false);
    processRegister(form.idField->text(), form.passwordField->text(), form.captchaField->text());
}

void LoginModuleViewController::processNormalLogin(const std::string& email, const std::string& password,
                                                   const std::string& captcha)
{
    checkVersionUpdate([=, this] {
        logIn(make<LoginAPI>(email, password, captcha, currentServerVersion),
              [this](const APIErrorEvent& error) { formRefused(error); });
    });
}

void LoginModuleViewController::logIn(Ref<LoginRequest> request, std::function<void(const APIErrorEvent&)> refused)
{
    ArdentideUtil::showSpinner(words.loggingin);
    request->onComplete(this, [request = request.get()] {
        ArdentideUtil::hideSpinner();
        completeLogin(request->ud);
    });
    request->onError(this, [refused](const APIErrorEvent& error) {
        ArdentideUtil::hideSpinner();
        refused(error);
    });
    request->load();
}

void LoginModuleViewController::processRegister(const std::string& email, const std::string& password,
                                                const std::string& captcha)
{
    ArdentideUtil::showSpinner(words.register_);
    const auto request = make<RegisterAPI>(email, password, captcha);
    request->onComplete(this, [this, email] {
        ArdentideUtil::hideSpinner();
        ArdentideUtil::alert(words.registersuccess);
        loginModuleView->email = email;
        loginModuleView->onCancel();
        loginModuleView->touchable(true);
    });
    request->onError(this, [this](const APIErrorEvent& error) {
        ArdentideUtil::hideSpinner();
        formRefused(error);
    });
    request->load();
}

void LoginModuleViewController::formRefused(const APIErrorEvent& error)
{
    loginModuleView->reloadCaptha();
    ArdentideUtil::alert(error.errorMessage);
    TimerEnableView();
}

void LoginModuleViewController::handleFacebookClickFunction()
{
    loginModuleView->touchable(false);
    processFacebookLogin();
}

void LoginModuleViewController::processFacebookLogin()
{
    checkVersionUpdate([this] {
        // Without a phone's sign-in, a developer may bring a token.
        const auto desktopAccessToken = settings::text("socialtoken");
        if (ArdentideSetting::DeviceOS == "unknown" && !desktopAccessToken.empty())
            return CheckToken(desktopAccessToken);
        const Callback<const std::string&> signedIn{this, [this](const std::string& token) { CheckToken(token); }};
        ArdentideUtil::processFacebookLogin(signedIn, {this, [this] { TimerEnableView(); }});
    });
}

void LoginModuleViewController::CheckToken(const std::string& access_token)
{
    logIn(make<LoginFacebookAPI>(access_token, currentServerVersion),
          [this](const APIErrorEvent& error) { tokenRefused(error); });
}

void LoginModuleViewController::tokenRefused(const APIErrorEvent& error)
{
    constexpr int visitTheSite = 201;
    ArdentideUtil::alert(error.errorMessage);
    make<LogoutCommand>(this, "Fail to log in, please try again.")->exec();
    TimerEnableView();
    if (error.code == visitTheSite) ArdentideUtil::openAddress(ArdentideSetting::baseURL);
}

void LoginModuleViewController::handleTenlioClickFunction()
{
    loginModuleView->touchable(false);
    checkVersionUpdate([this] { openPartnerPage(); });
}

void LoginModuleViewController::openPartnerPage()
{
    if (!WebView::supported()) {
        ArdentideUtil::alert(words.pagenotsupport);
        return TimerEnableView();
    }
    const Callback<> closed{this, [this] { loginModuleView->touchable(true); }};
    if (ArdentideSetting::SERVER_ZONE == ArdentideSetting::SERVER_ZONE_CAMBODIA)
        calloutViewController()->slideUp(make<VKDLoginViewController>(currentServerVersion, closed));
    else
        calloutViewController()->slideUp(make<TenlioLoginViewController>(currentServerVersion, closed));
}

void LoginModuleViewController::TimerEnableView()
{
    cancel(ErrorTimeID);
    ErrorTimeID = after(1500ms, this, [this] { loginModuleView->touchable(true); });
}
