#pragma once

#include "display/TextField.h"
#include "kit/BaseUI.h"
#include "kit/Styles.h"

/// A text in one style that fits itself into a number of lines: it shrinks as far as it may, then loses its end.
class Label final : public BaseUI {
public:
    static constexpr auto RESIZE_AUTO = "auto";              ///< follows the text; only its own breaks start new lines
    static constexpr auto RESIZE_AUTO_FIXWIDTH = "fixwidth"; ///< wraps at the set width; the height follows
    static constexpr auto RESIZE_NONE = "non";               ///< keeps the set width and height
    static constexpr auto BASELINE_TOP = "top";
    static constexpr auto BASELINE_MIDDLE = "middle";
    static constexpr auto BASELINE_BOTTOM = "bottom";

    explicit Label(std::string text = {}, const std::shared_ptr<FontStyle>& fontStyle = nullptr);

    /// The text, which may hold markup.
    std::string text() const override { return _text; }
    void text(std::string value) { change(_text, std::move(value)); }

    const std::string& resizeMode() const { return _resizeMode; }
    void resizeMode(std::string mode) { change(_resizeMode, std::move(mode)); }

    /// Which point of the text stands at the label's x: "left" (or "none"), "center" or "right".
    const std::string& registerationPoint() const { return _registerationPoint; }
    void registerationPoint(std::string point) { change(_registerationPoint, std::move(point)); }

    /// Where the text stands within the set height, when there is one.
    const std::string& baseLine() const { return _baseLine; }
    void baseLine(std::string place) { change(_baseLine, std::move(place)); }

    /// The most lines that are shown.
    unsigned line() const { return _line; }
    void line(unsigned most) { change(_line, most); }

    std::string align = "left"; ///< "left", "center" or "right"; holds from the next layout on
    bool truncateTail = false;  ///< ends a cut text with "..."; holds from the next layout on

    int fontSize() const { return _style->fontSize; }
    void fontSize(int size);

    /// How far the text may shrink; never above the font size.
    int autoShrinkMinimumFontSize() const { return _smallestSize; }
    void autoShrinkMinimumFontSize(int size) { change(_smallestSize, std::min(size, fontSize())); }

    const std::string& fontFamily() const { return _style->fontFamily; }
    void fontFamily(std::string names) { change(_style->fontFamily, std::move(names)); }
    int leading() const { return _style->leading; }
    void leading(int extra) { change(_style->leading, extra); }

    /// Takes a copy of the style.
    void setFontStyle(const FontStyle& style);

    bool interactable() const { return touchable(); }
    void interactable(bool value) { touchable(value); }

    TextField* textField() const { return _field; }

    double width() const override;
    double height() const override;
    void width(double value) override { change(_setWidth, value); }
    void height(double value) override { change(_setHeight, value); }

    Rect contentBounds() const override;

    void update() override;

private:
    template <class T>
    void change(T& field, T value)
    {
        if (field == value) return;
        field = std::move(value);
        invalid();
    }
    void fit();
    void show(int size, std::size_t cut);
    double anchor() const;

    Ref<TextField> _field;
    std::string _text;
    std::shared_ptr<FontStyle> _style;
    int _smallestSize;
    std::string _resizeMode = RESIZE_AUTO;
    std::string _registerationPoint = "left";
    std::string _baseLine = BASELINE_TOP;
    unsigned _line = 1;
    double _setWidth = 0, _setHeight = 0;
    double _measuredWidth = 0, _measuredHeight = 0;
};
