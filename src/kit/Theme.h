#pragma once

#include "kit/Styles.h"

/// The looks that the widgets choose from.
class Theme {
public:
    /// A dense screen (isRatina) gets the larger sizes.
    explicit Theme(bool isRatina = false) : _isRatina(isRatina) {}
    virtual ~Theme() = default;

    bool isRatina() const { return _isRatina; }

    std::shared_ptr<FontStyle> font_h1, font_h2, font_h3, font_h4, font_h5, font_legend;
    std::shared_ptr<FontStyle> font_normal_dark, font_normal_medium, font_normal_bright;

    std::shared_ptr<ButtonStyle> button_default, button_primary, button_info, button_success, button_warning;
    std::shared_ptr<ButtonStyle> button_danger, button_inverse;

    std::shared_ptr<FillStyle> fill_dim_black, fill_dim_white, fill_white, fill_well, fill_white_popup;

    /// What a button shows while it is pressed, under the pointer, or switched off.
    std::vector<ImageFilter> buttonstate_down_filter, buttonstate_over_filter, buttonstate_disable_filter;

private:
    bool _isRatina;
};

/// Light surfaces and strong colours with soft edges.
class BootstrapTheme final : public Theme {
public:
    explicit BootstrapTheme(bool isRatina = false);
};

/// Holds the theme of the program, which its start installs before the first widget.
struct PlexorFramework {
    inline static std::shared_ptr<Theme> theme;
};
