/*
 * Sets a text into its box and draws it. Setters only mark the field as changed; the first
 * question about its measures, or the next drawing, sets the text once and keeps the result.
 */
#include "display/TextField.h"

#include "base/Text.h"

#include <limits>

TextField::TextField(double width, double height, std::string text, std::string font, double fontSize,
                     std::uint32_t colour, bool bold) :
    _text(std::move(text)),
    _style{std::move(font), fontSize, bold}, _colour(colour), _width(width), _height(height)
{
}

void TextField::text(std::string value)
{
    change(_text, std::move(value));
}

void TextField::layOut() const
{
    // The flag must fall before the work: textBounds() and contentBounds() below come back here
    // through layout(), and would otherwise never end. For the same reason _layout is filled
    // before they are asked.
    if (!std::exchange(_changed, false)) return;
    _layout = setText();
    _picture.set(_layout, _hAlign, {0, textBounds().y}, contentBounds().width);
}

TextLayout TextField::setText() const
{
    const auto characters = toCharacters(_text);
    const double room = widthFollows() ? std::numeric_limits<double>::infinity() : _width;
    const auto set = [&](double size) {
        TextStyle style = _style;
        style.size = size;
        return TextLayout(characters, style, room);
    };
    // A side that follows the text cannot be too small. A word cut in two counts as not fitting,
    // even where the measures would do.
    const auto fits = [this](const TextLayout& text) {
        return !text.cutsWords() && (widthFollows() || text.width() <= _width) &&
               (heightFollows() || text.height() <= _height);
    };
    TextLayout text = set(_style.size);
    if (!_autoScale || fits(text)) return text;

    // At 12 points the search runs between 2 and 24 halves and tries 13 first, which is 6.5
    // points. The upper end is known not to fit. The lower end, 1 point, is not tried and is the
    // result when nothing larger fits.
    int fitting = 2, tooLarge = int(std::ceil(_style.size * 2)); // in halves of a point
    while (tooLarge - fitting > 1) {
        const int middle = (fitting + tooLarge) / 2;
        (fits(set(middle / 2.0)) ? fitting : tooLarge) = middle;
    }
    return set(fitting / 2.0);
}

const TextLayout& TextField::layout() const
{
    layOut();
    return _layout;
}

// The free room is shared out by alignment: a text 60 wide in a box of 100 starts at 0, 20 or 40.
// A text of 120, centred, starts at -10.
Rect TextField::textBounds() const
{
    const TextLayout& text = layout();
    const Rect box = contentBounds();
    const double acrossShare = _hAlign == HAlign::left ? 0 : _hAlign == HAlign::center ? 0.5 : 1;
    const double downShare = _vAlign == VAlign::top ? 0 : _vAlign == VAlign::center ? 0.5 : 1;
    return {(box.width - text.width()) * acrossShare, (box.height - text.height()) * downShare, text.width(),
            text.height()};
}

Rect TextField::contentBounds() const
{
    return {0, 0, widthFollows() ? layout().width() : _width, heightFollows() ? layout().height() : _height};
}

void TextField::draw(Renderer& renderer)
{
    layOut();
    // The colour is handed over at each drawing, so a new one needs no new layout.
    _picture.draw(renderer, _colour);
}
