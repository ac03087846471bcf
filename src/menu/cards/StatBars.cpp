#include "menu/cards/StatBars.h"

#include "base/Text.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

StatBars::StatBars(int HP, int ATK, int RCR)
{
    add(Bigasset::parameter_hp_188, "HP", HP, 0);
    add(Bigasset::parameter_atk_188, "ATK", ATK, 187);
    add(Bigasset::parameter_rcr_188, "RCR", RCR, 373);
    touchable(false);
}

void StatBars::add(Texture* plate, const char* caption, int value, double x)
{
    addChild(make<Image>(plate))->x(x);
    const auto write = [&](const std::string& text, double size, HAlign align) {
        const auto field = addChild(make<TextField>(155, 44, text, "Futura", size, 0xFFFFFF));
        field->hAlign(align);
        field->x(x + 16);
    };
    write(caption, 20, HAlign::left);
    write(ArdentideUtil::addCommaOnText(str(value)), 26, HAlign::right);
}
