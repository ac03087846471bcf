#pragma once

#include "kit/UIView.h"
#include "presentation/BG9Slide.h"
#include "presentation/ImageLoaders.h"
#include "presentation/TouchComposerWithSound.h"
#include "shell/LoginForm.h"

/// The edition's picture with the ways into the game: buttons, or one of the two forms.
class LoginModuleView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Editions with a partner have the partner's way in and no other.
    bool isShowTenlioLogin = false;

    /// Loads the pictures, builds the screen and calls the function.
    void loadSpashScreen(Callback<> completeFunction);

    /// Show the ways in that this edition has.
    void ShowLoginBtn();
    void ShowTenlioLoginBtn() { loginTenlioTouch->touchObject()->visible(true); }

    /// Closes the form that is open.
    void onCancel();

    /// The login form begins with this address.
    std::string email;

    /// Fetches another captcha for the open form; each serves one try only. What else was typed stays.
    void reloadCaptha();

    Ref<LoginForm> form; ///< none while the buttons show

    Ref<TouchComposerWithSound> facebookTouch, loginconfirmTouch, registerconfirmTouch, loginTenlioTouch;

    void destroy() override;

private:
    using CaptchaFunction = std::function<void(const Bitmap&)>;

    void showSplash(Bitmap& picture);
    void addPartnerButton(Bitmap& picture);
    void addMainButtons();
    void addFormButtons();
    void openForm(LoginForm::Kind kind);
    void showForm(LoginForm::Kind kind, const Bitmap& captcha);
    void fetchCaptcha(CaptchaFunction loaded);
    void requestCaptcha(CaptchaFunction loaded, int tries);

    Ref<Image> splashScreenImage;
    Ref<Container> mainSprite; ///< the buttons of the editions without a partner
    Ref<BG9Slide> bg;
    Ref<TouchComposerWithSound> cancelTouch;
    Ref<ImageLoaders> imageLoader = make<ImageLoaders>();
};
