#include "kit/Popup.h"

#include "base/Number.h"
#include "kit/CloseButtonCircleRound.h"
#include "kit/Theme.h"

namespace {
double middle(double room, double length)
{
    return roundHalfUp((room - length) / 2);
}

std::shared_ptr<FillStyle> unseen()
{
    const auto style = std::make_shared<FillStyle>();
    style->color(0);
    style->alpha(0);
    return style;
}
}

Popup::Popup(Ref<Node> content, std::shared_ptr<FillStyle> style, bool closeButton, std::shared_ptr<FillStyle> dimstyle,
             double padding) :
    _padding(padding),
    _dim(addChild(make<Fill>(dimstyle ? std::move(dimstyle) : unseen()))),
    _block(addChild(make<Fill>(std::move(style))))
{
    this->content(std::move(content));
    if (!closeButton) return;

    const bool dense = PlexorFramework::theme->isRatina();
    const double size = dense ? 36 : 18, rim = dense ? 8 : 4;
    const auto disc = make<Shape>();
    disc->circle({0, 0}, (size + rim) / 2, Paint::colour(0xEEEEEE));
    const auto mark = make<CloseButtonCircleRound>();
    mark->name("close");
    mark->color(0x333333);
    mark->width(size);
    mark->height(size);
    mark->moveTo(-size / 2, -size / 2);
    _close = addChild(make<FilteredContainer>());
    _close->filters(_block->style()->filters);
    _close->addChild(disc);
    _close->addChild(mark);
    mark->clicked().add(this, [this] { closePopup(); });
}

void Popup::content(Ref<Node> content)
{
    if (_content && _content != content) removeChild(_content);
    _content = std::move(content);
    if (_content) addChild(_content);
    invalid();
}

void Popup::width(double value)
{
    _dim->width(value);
    if (std::exchange(_width, value) != value) invalid();
}

void Popup::height(double value)
{
    _dim->height(value);
    if (std::exchange(_height, value) != value) invalid();
}

void Popup::update()
{
    BaseUI::update();
    _block->visible(_content != nullptr);
    if (_close) _close->visible(_content != nullptr);
    if (!_content) return;
    const double width = _content->width(), height = _content->height();
    _content->moveTo(middle(_width, width), middle(_height, height));
    _block->width(width + 2 * _padding);
    _block->height(height + 2 * _padding);
    _block->moveTo(middle(_width, _block->width()), middle(_height, _block->height()));
    if (_close) _close->moveTo(_block->x() + _block->width(), _block->y());
}
