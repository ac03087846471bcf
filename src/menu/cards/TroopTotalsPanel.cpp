#include "menu/cards/TroopTotalsPanel.h"

#include "base/Text.h"
#include "model/Elements.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double columnWidth = 112;

std::string withCommas(int value)
{
    return ArdentideUtil::addCommaOnText(str(value));
}

std::string bonus(const TroopTotals::Total& total)
{
    return total.raised > total.plain ? str("(+", withCommas(total.raised - total.plain), ")") : "";
}
}

TroopTotalsPanel::TroopTotalsPanel(const TroopTotals& totals)
{
    addChild(make<Image>(Bigasset::troop_parameter_bg));
    addSum("HP", totals.HP(), 0xF08CBD, 0);
    addSum("RCR", totals.RCR(), 0x65C0C8, 280);
    constexpr std::pair<std::string_view, std::uint32_t> columns[]{{Elements::FIRE, 0xFF8888},
                                                                   {Elements::WATER, 0x89C7E9},
                                                                   {Elements::FOREST, 0xA4E989},
                                                                   {Elements::LIGHT, 0xFFEF84},
                                                                   {Elements::DARK, 0xD671F3}};
    double x = 0;
    for (const auto& [element, colour] : columns) {
        addAttack(element, totals.ATK(element), colour, x);
        x += columnWidth;
    }
    touchable(false);
}

void TroopTotalsPanel::addSum(const char* caption, const TroopTotals::Total& total, std::uint32_t colour, double x)
{
    constexpr double plateWidth = 187, height = 44;
    addText(caption, 22, 0xFFFFFF, HAlign::left, {x + 9, 0, 44, height});
    addText(withCommas(total.raised), 28, colour, HAlign::right, {x + 64, 0, plateWidth - 74, height});
    addText(bonus(total), 20, colour, HAlign::left, {x + plateWidth + 4, 0, 84, height});
}

void TroopTotalsPanel::addAttack(std::string_view element, const TroopTotals::Total& total, std::uint32_t colour,
                                 double x)
{
    addChild(ArdentideUtil::getMiniIconElementByElement(element))->moveTo(x + 2, 57);
    addText(withCommas(total.raised), 24, colour, HAlign::right, {x + 34, 48, columnWidth - 42, 28});
    addText(bonus(total), 18, colour, HAlign::right, {x + 34, 74, columnWidth - 42, 24});
}

void TroopTotalsPanel::addText(const std::string& text, double size, std::uint32_t colour, HAlign align,
                               const Rect& place)
{
    const auto field = addChild(make<TextField>(place.width, place.height, text, "Futura", size, colour));
    field->hAlign(align);
    field->autoScale(true);
    field->moveTo(place.x, place.y);
}
