#include "presentation/StyledLabel.h"

#include "model/ArdentideText.h"
#include "model/WordDataManager.h"

namespace {
struct Template {
    const char* font;
    bool bold;
    double size;
    std::uint32_t colour;
    std::vector<ImageFilter> filters;
};

const Template& templateOf(StyledLabel::Style style)
{
    static const std::array<Template, 4> templates{{
        {"Kozuka", false, 30, StyledLabel::COLOUR_BROWN, {}},
        {"Kozuka", true, 36, 0xFFFFFF, {DropShadow{2, 90, 0x000000, 0.85, 4, 4, 2}}},
        {"Trajan", true, 36, 0xFFFFFF, {DropShadow{1, 90, 0x000000, 0.8, 3, 3, 1}}},
        {"Trajan", true, 36, StyledLabel::COLOUR_BROWN, {}},
    }};
    return templates.at(style);
}

std::uint32_t multiply(std::uint32_t colour, std::uint32_t tint)
{
    std::uint32_t product = 0;
    for (const int shift : {0, 8, 16}) product |= (colour >> shift & 0xFF) * (tint >> shift & 0xFF) / 0xFF << shift;
    return product;
}
}

StyledLabel::StyledLabel(const std::string& text, double size, Style style, double offsetWidth, double offsetHeight,
                         double autoFixWidth, std::uint32_t textColor, bool disableFilter) :
    _sizeOriginal(size),
    _offsetWidth(std::abs(offsetWidth)), _offsetHeight(std::abs(offsetHeight)), _colour(textColor),
    _picture(addChild(make<FilteredContainer>()))
{
    const Template& look = templateOf(style);
    if (_colour == STYLE_COLOUR) _colour = look.colour;
    if (!disableFilter) _picture->filters(look.filters);
    _label = _picture->addChild(
        make<TextField>(0, 0, "", WordDataManager::CorrectFont(look.font), look.size, _colour, look.bold));
    _label->autoSize(AutoSize::both);
    _label->hAlign(HAlign::left);
    setText(text, autoFixWidth);
}

void StyledLabel::setText(const std::string& text, double autoFixWidth, bool isComma)
{
    _str = text;
    _label->text(isComma ? ArdentideUtil::addCommaOnText(text) : text);
    _label->leading(0);
    const double width = _label->width(), room = autoFixWidth - _offsetWidth;
    const bool fits = autoFixWidth <= 0 || width * _sizeOriginal <= room;
    _picture->scale(fits ? _sizeOriginal : std::max(0.01, room / width));
    update();
}

void StyledLabel::setTextColor(std::uint32_t textColor)
{
    _colour = textColor;
    update();
}

void StyledLabel::setTextSize(double size)
{
    _sizeOriginal = size;
    _picture->scale(size);
    update();
}

void StyledLabel::setTextLeading(int leading)
{
    _label->leading(leading);
    update();
}

void StyledLabel::setTintText(std::uint32_t color)
{
    _tint = color;
    update();
}

void StyledLabel::align(double part)
{
    _align = part;
    update();
}

void StyledLabel::update()
{
    _label->colour(multiply(_colour, _tint));
    _picture->moveTo(_offsetWidth / 2 - std::trunc(width() * _align), _offsetHeight / 2);
}
