#include "kit/Styles.h"

std::shared_ptr<ButtonStyle> ButtonStyle::clone(bool cloneFill) const
{
    const auto copy = std::make_shared<ButtonStyle>();
    copy->padding = padding;
    copy->font = font->clone();
    if (cloneFill) copy->fill = fill->clone();
    return copy;
}
