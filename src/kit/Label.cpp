#include "kit/Label.h"

#include "base/Text.h"
#include "display/FontBook.h"
#include "kit/Markup.h"

#include <numeric>

namespace {
constexpr double gutter = 2; // room between the text and each edge
}

Label::Label(std::string text, const std::shared_ptr<FontStyle>& fontStyle) :
    BaseUI(true, 99), _field(addChild(make<TextField>(0, 0))), _text(std::move(text)),
    _style(fontStyle ? fontStyle->clone() : std::make_shared<FontStyle>()), _smallestSize(_style->fontSize)
{
    _field->vAlign(VAlign::top);
    interactable(false);
    invalid();
}

void Label::fontSize(int size)
{
    _smallestSize = std::min(_smallestSize, size);
    change(_style->fontSize, size);
}

void Label::setFontStyle(const FontStyle& style)
{
    _style = style.clone();
    _smallestSize = std::min(_smallestSize, style.fontSize);
    invalid();
}

void Label::show(int size, std::size_t cut)
{
    _field->font(_style->embeded ? _style->embedFont : _style->fontFamily);
    _field->fontSize(size);
    _field->colour(_style->color);
    _field->bold(_style->fontWeight == FontStyle::FONT_WEIGHT_BOLD);
    _field->italic(_style->italic);
    _field->leading(_style->leading);
    _field->hAlign(align == "center" ? HAlign::center : align == "right" ? HAlign::right : HAlign::left);
    _field->autoSize(_resizeMode == RESIZE_AUTO ? AutoSize::both : AutoSize::height);
    _field->width(_setWidth - 2 * gutter);

    auto shown = toCharacters(markup::toPlain(_text)); // a cut could go through markup
    shown.resize(shown.size() - cut);
    _field->text(toUtf8(shown) + (truncateTail && cut > 0 ? "..." : ""));
}

void Label::fit()
{
    if (_resizeMode != RESIZE_AUTO && _resizeMode != RESIZE_AUTO_FIXWIDTH && _resizeMode != RESIZE_NONE)
        return _field->text("");
    const auto tooManyLines = [this] { return _field->layout().lines().size() > _line; };
    const auto tooHigh = [this] { return _resizeMode == RESIZE_NONE && _field->height() > _setHeight; };
    int size = _style->fontSize;
    show(size, 0);
    while (size > _smallestSize && (tooManyLines() || tooHigh())) show(--size, 0);

    // A line that stands out of the set height a little is better than one that is lost.
    if (!tooManyLines()) return;
    std::size_t tooLittle = 0, enough = toCharacters(markup::toPlain(_text)).size();
    while (enough - tooLittle > 1) {
        const std::size_t cut = std::midpoint(tooLittle, enough);
        show(size, cut);
        (tooManyLines() ? tooLittle : enough) = cut;
    }
    show(size, enough);
}

void Label::update()
{
    BaseUI::update();
    fit();
    const TextLayout& text = _field->layout();
    const double blank = fontBook::find(_field->font())->advance(' ') * text.size();
    _measuredWidth = _resizeMode == RESIZE_AUTO ? std::max(text.width(), blank) + 2 * gutter : _setWidth;
    _measuredHeight = double(text.lines().size()) * text.lineHeight() + 2 * text.descent() + 2 * gutter;

    double top = text.descent() + gutter;
    if (_resizeMode == RESIZE_NONE && _baseLine == BASELINE_MIDDLE) top += (_setHeight - _measuredHeight) / 2;
    if (_resizeMode == RESIZE_NONE && _baseLine == BASELINE_BOTTOM) top += _setHeight - _measuredHeight;
    _field->moveTo(gutter - anchor(), top);
}

double Label::anchor() const
{
    return _registerationPoint == "right" ? _measuredWidth : _registerationPoint == "center" ? _measuredWidth / 2 : 0;
}

double Label::width() const
{
    if (_resizeMode != RESIZE_AUTO) return _setWidth;
    settle();
    return _measuredWidth;
}

double Label::height() const
{
    if (_resizeMode == RESIZE_NONE) return _setHeight;
    settle();
    return _measuredHeight;
}

Rect Label::contentBounds() const
{
    const double width = this->width(), height = this->height();
    return {-anchor(), 0, width, height};
}
