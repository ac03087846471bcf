#include "kit/Button.h"

#include "base/Number.h"

Button::Button(std::shared_ptr<ButtonStyle> style, std::string text, std::string registrationPointAlignment,
               std::string textAlign) :
    _style(std::move(style)),
    _registration(std::move(registrationPointAlignment)), _fill(addChild(make<Fill>(_style->fill))),
    _label(addChild(make<Label>(std::move(text), _style->font))), _pointer(this)
{
    _label->align = std::move(textAlign);
    _label->baseLine(Label::BASELINE_MIDDLE);
    _label->y(_style->padding);
    _pointer.pressed.add(this, [this] { showState(&Theme::buttonstate_down_filter); });
    _pointer.released.add(this, [this] { showState(nullptr); });
    _pointer.entered.add(this, [this] { showState(&Theme::buttonstate_over_filter); });
    _pointer.left.add(this, [this] { showState(nullptr); });
    invalid();
}

void Button::showState(std::vector<ImageFilter> Theme::*state)
{
    if (_enabled) filters(state ? (*PlexorFramework::theme).*state : std::vector<ImageFilter>{});
}

void Button::text(std::string value)
{
    _label->text(std::move(value));
    invalid();
}

double Button::width() const
{
    return 2 * _style->padding + _label->width();
}

double Button::height() const
{
    return 2 * _style->padding + _label->height();
}

void Button::width(double value)
{
    _label->resizeMode(Label::RESIZE_AUTO_FIXWIDTH);
    _label->width(value - 2 * _style->padding);
    _fill->width(value);
    invalid();
}

void Button::autoSize()
{
    _label->resizeMode(Label::RESIZE_AUTO);
    invalid();
}

void Button::style(std::shared_ptr<ButtonStyle> style)
{
    _style = std::move(style);
    _label->setFontStyle(*_style->font);
    _fill->style(_style->fill);
    invalid();
}

void Button::enabled(bool value)
{
    _enabled = value;
    filters(value ? std::vector<ImageFilter>{} : PlexorFramework::theme->buttonstate_disable_filter);
}

Rect Button::contentBounds() const
{
    const double width = this->width();
    const double x = _registration == ALIGN_RIGHT    ? -width
                     : _registration == ALIGN_CENTER ? roundHalfUp(-width / 2)
                                                     : 0;
    return {x, 0, width, height()};
}

void Button::update()
{
    BaseUI::update();
    const Rect area = contentBounds();
    _fill->x(area.x);
    _label->x(area.x + _style->padding);
    _fill->width(area.width);
    _fill->height(area.height);
    _fill->updateIfInvalid();
    _label->updateIfInvalid();
}
