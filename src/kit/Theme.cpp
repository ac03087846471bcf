#include "kit/Theme.h"

namespace {
std::shared_ptr<FontStyle> font(int size, std::uint32_t colour, const char* weight = FontStyle::FONT_WEIGHT_NORMAL)
{
    const auto style = std::make_shared<FontStyle>();
    style->fontSize = size;
    style->color = colour;
    style->fontWeight = weight;
    return style;
}

std::shared_ptr<FillStyle> dim(int colour)
{
    const auto style = std::make_shared<FillStyle>();
    style->color(colour);
    style->alpha(0.6);
    return style;
}

std::shared_ptr<ButtonStyle> coloured(const ButtonStyle& original, int top, int bottom)
{
    const auto style = original.clone();
    style->fill->colorTop = top;
    style->fill->colorBottom = bottom;
    return style;
}
}

BootstrapTheme::BootstrapTheme(bool isRatina) : Theme(isRatina)
{
    const int k = isRatina ? 2 : 1; // sizes grow with the density
    const auto bevel = [k](double angle, int highlight, double highlightAlpha, double strength) {
        return InnerBevel{1. * k, angle,   std::uint32_t(highlight), highlightAlpha, 0, 0.246094, 1. * k,
                          2. * k, strength};
    };
    const InnerBevel lowerRim = bevel(60, 0x000000, 0.0976563, 0.8);

    buttonstate_down_filter = {ColourMatrix{{0.92, 0, 0, 0, 0, 0, 0.92, 0, 0, 0, 0, 0, 0.92, 0, 0, 0, 0, 0, 1, 0}},
                               InnerBevel{2. * k, 270, 0xFFFFFF, 0, 0, 0.3, 2. * k, 6. * k, 1}};
    buttonstate_over_filter = {ColourMatrix{{1, 0, 0, 0, 10, 0, 1, 0, 0, 10, 0, 0, 1, 0, 10, 0, 0, 0, 1, 0}}};
    buttonstate_disable_filter = {
        ColourMatrix{{0.4, 0.4, 0.4, 0, 0, 0.4, 0.4, 0.4, 0, 0, 0.4, 0.4, 0.4, 0, 0, 0, 0, 0, 1, 0}}};

    fill_dim_black = dim(0x000000);
    fill_dim_white = dim(0xFFFFFF);

    fill_white = std::make_shared<FillStyle>();
    fill_white->colorBottom = 0xEEEEEE;
    fill_white->cornerRadius = 8 * k;
    fill_white->filters = {bevel(60, 0xFFFFFF, 0.7, 2), lowerRim};

    fill_well = std::make_shared<FillStyle>();
    fill_well->color(0xF5F5F5);
    fill_well->cornerRadius = 8 * k;
    fill_well->filters = {InnerGlow{0, 0.05, 5. * k, 5. * k, 2}, InnerGlow{0, 0.05, 2. * k, 4. * k, 2}};

    font_h1 = font(isRatina ? 64 : 38, 0x333333, FontStyle::FONT_WEIGHT_BOLD);
    font_h2 = font(28 * k, 0x333333, FontStyle::FONT_WEIGHT_BOLD);
    font_h3 = font(26 * k, 0x333333);
    font_h4 = font(22 * k, 0x333333);
    font_h5 = font(18 * k, 0x333333);
    font_legend = font(19 * k, 0x333333);
    font_normal_dark = font(13 * k, 0x333333);
    font_normal_medium = font(13 * k, 0x999999);
    font_normal_bright = font(13 * k, 0xFFFFFF);

    button_default = std::make_shared<ButtonStyle>();
    button_default->font = font(13 * k, 0x333333);
    button_default->font->whiteIcon = false;
    button_default->padding = 8 * k;
    button_default->fill->cornerRadius = 4 * k;
    button_default->fill->filters = {InnerGlow{0, 0.35, 2, 2, 0.6}, bevel(90, 0xFFFFFF, 0.7, 1), lowerRim};

    button_primary = coloured(*button_default, 0x0081D2, 0x0052D3);
    button_primary->font = font(13 * k, 0xFFFFFF);
    button_info = coloured(*button_primary, 0x58BDE0, 0x2E95B7);
    button_success = coloured(*button_primary, 0x62C250, 0x53A343);
    button_warning = coloured(*button_primary, 0xFBB42D, 0xF99600);
    button_danger = coloured(*button_primary, 0xEA5D53, 0xBC3728);
    button_inverse = coloured(*button_primary, 0x535353, 0x222222);

    fill_white_popup = button_default->fill->clone();
    fill_white_popup->filters = fill_well->filters;
}
