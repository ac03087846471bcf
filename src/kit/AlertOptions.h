#pragma once

#include "kit/Theme.h"

#include <functional>

/// What an alert says and does.
struct AlertOptions {
    explicit AlertOptions(std::string htmlMessage) : htmlMessage(std::move(htmlMessage)) {}

    std::string htmlMessage; ///< may hold the markup of a label
    std::function<void()> comfirmCallBack;
    std::function<void()> cancelCallBack;
    bool isConfirmation = false; ///< has a cancel button beside the other
    std::string confirmButtonMessage = "OK";
    std::string cancelButtonMessage = "Cancel";
    std::shared_ptr<ButtonStyle> styleButtonOk;                             ///< none: the theme's primary button
    std::shared_ptr<ButtonStyle> styleButtonCancel;                         ///< none: the theme's default button
    std::shared_ptr<FontStyle> fontStyle = PlexorFramework::theme->font_h5; ///< shared with the theme
};
