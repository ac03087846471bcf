#pragma once

#include "display/FilteredContainer.h"
#include "display/TextField.h"

/// A text in one of the game's decorated styles: titles of popups, names, headings.
///
///     auto title = make<StyledLabel>(WordDataManager::WordCode.shop, 0.8, StyledLabel::STYLE_TROJANPRO_WHITE);
///     title->setAlignToCenter();
class StyledLabel : public Container {
public:
    static constexpr std::uint32_t COLOUR_BROWN = 0x544627;
    static constexpr std::uint32_t STYLE_COLOUR = 1; ///< stands for the style's own colour

    enum Style {
        STYLE_KOZUKA_BROWN,
        STYLE_KOZUKA_H_DROPSHADOW,
        STYLE_TROJANPRO_WHITE,
        STYLE_TRAJANPRO_BROWN,
    };

    /// The offsets are room around the text, half of it on each side. With autoFixWidth the text shrinks to fit.
    explicit StyledLabel(const std::string& text, double size = 1, Style style = STYLE_KOZUKA_BROWN,
                         double offsetWidth = 0, double offsetHeight = 0, double autoFixWidth = 0,
                         std::uint32_t textColor = STYLE_COLOUR, bool disableFilter = false);

    /// Shows another text, with thousands separators in its numbers if asked.
    void setText(const std::string& text, double autoFixWidth = 0, bool isComma = false);

    /// The text as it was given.
    std::string text() const override { return _str; }

    void setTextColor(std::uint32_t textColor);
    void setTextSize(double size = 1); ///< without fitting
    void setTextLeading(int leading);  ///< until the next text

    /// Multiplies the text's colour; white leaves it as it is.
    void setTintText(std::uint32_t color = 0xFFFFFF);

    /// Which point of the text stands at the label's x.
    void setAlignToLeft() { align(0); }
    void setAlignToCenter() { align(0.5); }
    void setAlignToRight() { align(1); }

    /// The size of the text with the room around it, whatever the label's own scale.
    double width() const override { return std::ceil(_picture->width() + _offsetWidth); }
    double height() const override { return std::ceil(_picture->height() + _offsetHeight); }

private:
    void align(double part);
    void update();

    std::string _str;
    double _sizeOriginal;
    double _offsetWidth, _offsetHeight;
    double _align = 0;
    std::uint32_t _colour;
    std::uint32_t _tint = 0xFFFFFF;
    Ref<FilteredContainer> _picture;
    Ref<TextField> _label;
};
