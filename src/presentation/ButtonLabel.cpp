#include "presentation/ButtonLabel.h"

ButtonLabel::ButtonLabel(Ref<Node> background, const std::string& text, const std::string& font, double fontSize,
                         int offsetY) :
    label(make<TextField>(std::trunc(background->width() * 0.84), 0.6 * background->height(), text, font, fontSize,
                          0xFFFFFF))
{
    label->moveTo(std::trunc(background->width() / 2), std::trunc(background->height() / 2 + offsetY));
    label->pivot(std::trunc(label->width() / 2), std::trunc(label->height() / 2));
    label->autoScale(true);
    addChild(background);
    addChild(label);
}
