#include "shell/LoginForm.h"

#include "display/TextField.h"
#include "kit/Validate.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

namespace {
constexpr int MAX_CHAR = 12;
constexpr double barLeft = 236, barWidth = 300;
constexpr std::uint32_t darkBrown = 0x544627;

/// Where the parts stand, from the top of the panel.
struct Layout {
    double firstBar, barDistance, captcha, captchaHeight;
};
constexpr Layout layouts[]{{40, 20, 158, 80}, {30, 12, 184, 60}};
}

LoginForm::LoginForm(Kind kind, const Bitmap& captcha)
{
    const auto& words = WordDataManager::WordCode;
    const Layout& layout = layouts[kind];
    const double step = Bigasset::level_name_bar->height() + layout.barDistance;

    idField = addField(words.email, 120, layout.firstBar);
    idField->maxChars(254); // the longest that there are
    idField->restrict(Validate::EMAIL_RESTRICT);
    idField->hint("Email");
    idField->name("email");
    passwordField = addPasswordField(words.password, 120, layout.firstBar + step);
    passwordField->name("password");
    if (kind == registration) {
        passwordConfirmField = addPasswordField(words.confirm, 190, layout.firstBar + 2 * step);
        passwordConfirmField->name("confirm");
    }

    this->captcha(captcha);
    captchaImage->scale(layout.captchaHeight / captchaImage->height());
    captchaImage->moveTo(barLeft + (barWidth - captchaImage->width()) / 2, layout.captcha);
    captchaField = addField(words.securitycheck, 190, layout.captcha + layout.captchaHeight + 12);
    captchaField->hint("Input letters above");
    captchaField->autoCapitalize("all");
    captchaField->name("captcha");
}

void LoginForm::captcha(const Bitmap& picture)
{
    const auto texture = Texture::fromBitmap(picture);
    if (captchaImage) {
        captchaImage->texture()->dispose();
        captchaImage->texture(texture);
        captchaImage->visible(true);
        return;
    }
    captchaImage = addChild(make<Image>(texture));
    captchaImage->name("letters");
}

void LoginForm::takeCaptchaAway()
{
    captchaImage->visible(false);
    captchaField->text("");
}

Ref<UIStageText> LoginForm::addField(const std::string& label, double labelWidth, double y)
{
    const auto bar = addChild(make<Image>(Bigasset::level_name_bar));
    bar->moveTo(barLeft, y);
    bar->width(barWidth);
    bar->alpha(0.9);

    const auto name =
        addChild(make<TextField>(labelWidth, 35, label, WordDataManager::CorrectFont("Kozuka"), 22, darkBrown));
    name->autoScale(true);
    name->hAlign(HAlign::right);
    name->moveTo(bar->x() - 10 - labelWidth, y + (bar->height() - name->height()) / 2);

    const auto field = addChild(make<UIStageText>());
    field->fontFamily("Kozuka Gothic Pr6N M");
    field->fontSize(22);
    field->fontColor(0xFFFFFF);
    field->width(barWidth - 10);
    field->height(bar->height());
    field->paddingLeft(10);
    field->maxChars(MAX_CHAR);
    field->moveTo(bar->x(), y);
    return field;
}

Ref<UIStageText> LoginForm::addPasswordField(const std::string& label, double labelWidth, double y)
{
    const auto field = addField(label, labelWidth, y);
    field->displayAsPassword(true);
    return field;
}

void LoginForm::enterTaps(Node* button)
{
    for (const auto& field : {idField, passwordField, passwordConfirmField, captchaField})
        if (field) field->enterTaps(button);
}

void LoginForm::destroy()
{
    if (captchaImage) captchaImage->texture()->dispose();
    Container::destroy();
}
