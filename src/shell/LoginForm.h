#pragma once

#include "display/Bitmap.h"
#include "display/Image.h"
#include "kit/UIStageText.h"

/// What stands on the login screen's panel: the fields for a login by e-mail or for a new account, with the captcha
/// that the server wants to see typed.
class LoginForm final : public Container {
public:
    enum Kind { login, registration };

    LoginForm(Kind kind, const Bitmap& captcha);

    /// Shows another captcha in the place of the old one.
    void captcha(const Bitmap& picture);

    /// The enter key taps this button from every field.
    void enterTaps(Node* button);

    /// A captcha serves once, and so do the letters typed for it. Without one there is nothing to send.
    void takeCaptchaAway();
    bool hasCaptcha() const { return captchaImage->visible(); }

    Ref<UIStageText> idField, passwordField, captchaField;
    Ref<UIStageText> passwordConfirmField; ///< only for a registration

    void destroy() override;

private:
    Ref<UIStageText> addField(const std::string& label, double labelWidth, double y);
    Ref<UIStageText> addPasswordField(const std::string& label, double labelWidth, double y);

    Ref<Image> captchaImage;
};
