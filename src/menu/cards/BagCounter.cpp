#include "menu/cards/BagCounter.h"

#include "base/Text.h"
#include "display/Image.h"
#include "display/TextField.h"
#include "model/UserData.h"
#include "presentation/Bigasset.h"

BagCounter::BagCounter()
{
    const UserData& player = *UserData::getInstance();
    const int cards = int(player.cards().size());
    const std::uint32_t colour = cards > player.bagslot() ? 0xFF0000 : 0xFFFFFF;
    constexpr double width = 60, height = 40, middle = 454;
    const auto plate = addChild(make<Image>(Bigasset::level_name_bar)); // red can't be read on the band
    plate->width(118);
    plate->height(32);
    plate->moveTo(middle - 60, 1);

    const auto add = [&](const std::string& text, double size, HAlign align, double x, double bottom) {
        const auto field = addChild(make<TextField>(width, height, text, "Futura", size, colour));
        field->hAlign(align);
        field->vAlign(VAlign::bottom);
        field->moveTo(x, bottom - height);
    };
    add(str(cards), 28, HAlign::right, middle - width, 34);
    add(str("/", player.bagslot()), 22, HAlign::left, middle, 32);
    moveTo(-7, -4);
    touchable(false);
}
