#pragma once

#include "display/Node.h"
#include "display/TextPicture.h"

/// How a text field follows its text.
enum class AutoSize { none, width, height, both };

/// A text in a box. Its measures are right as soon as it is given a text; lines break where the text has a line feed
/// and where the box ends, unless the width follows the text.
class TextField : public Node {
public:
    TextField(double width, double height, std::string text = {}, std::string font = {}, double fontSize = 12,
              std::uint32_t colour = 0, bool bold = false);

    std::string text() const override { return _text; }
    void text(std::string value);

    const std::string& font() const { return _style.font; }
    void font(std::string name) { change(_style.font, std::move(name)); }
    double fontSize() const { return _style.size; }
    void fontSize(double value) { change(_style.size, value); }
    void bold(bool value) { change(_style.bold, value); }
    void italic(bool value) { change(_style.italic, value); }
    void leading(double value) { change(_style.leading, value); }

    /// Multiplies the colours of a font made of pictures; white leaves them as they are.
    void colour(std::uint32_t rgb) { _colour = rgb; }

    HAlign hAlign() const { return _hAlign; }
    void hAlign(HAlign value) { change(_hAlign, value); }
    void vAlign(VAlign value) { change(_vAlign, value); }

    /// Shrinks the letters until the text fits the box.
    void autoScale(bool value) { change(_autoScale, value); }

    void autoSize(AutoSize value) { change(_autoSize, value); }

    /// The box. Setting it changes the room for the text, not the size of its letters.
    double width() const override { return contentBounds().width * std::abs(scaleX()); }
    double height() const override { return contentBounds().height * std::abs(scaleY()); }
    void width(double value) override { change(_width, value); }
    void height(double value) override { change(_height, value); }

    /// Where the letters stand within the box, and how they are set.
    Rect textBounds() const;
    const TextLayout& layout() const;

    Rect contentBounds() const override;

protected:
    void draw(Renderer& renderer) override;

private:
    template <class T>
    void change(T& field, T value)
    {
        if (field == value) return;
        field = std::move(value);
        _changed = true;
    }
    bool widthFollows() const { return _autoSize == AutoSize::width || _autoSize == AutoSize::both; }
    bool heightFollows() const { return _autoSize == AutoSize::height || _autoSize == AutoSize::both; }
    void layOut() const;
    TextLayout setText() const;

    std::string _text;
    TextStyle _style;
    std::uint32_t _colour;
    double _width, _height;
    HAlign _hAlign = HAlign::center;
    VAlign _vAlign = VAlign::center;
    AutoSize _autoSize = AutoSize::none;
    bool _autoScale = false;

    mutable bool _changed = true;
    mutable TextLayout _layout;
    mutable TextPicture _picture;
};
