#include "display/TextField.h"
#include "display/TextInput.h"
#include "gallery/GalleryPage.h"

namespace {
void fill(Container& page)
{
    double y = 0;
    for (const char* font : {"Kozuka", "KozukaBold", "FuturaX", "Trajan", "Taeyhom"}) {
        page.addChild(gallery::caption(font, 32, y, 16));
        const auto sample = page.addChild(make<TextField>(576, 44, "Ardent Tide 0123 ผจญภัย", font, 32, 0xFFD070));
        sample->hAlign(HAlign::left);
        sample->moveTo(32, y + 20);
        y += 76;
    }

    page.addChild(gallery::caption("Wrapped, and shrunk to its box", 32, y, 16));
    const std::string tale = "Drag one gem through the others, and the cascade becomes your attack.";
    for (const double width : {280, 140}) {
        const auto field = page.addChild(make<TextField>(width, 90, tale, "Kozuka", 22, 0xFFFFFF));
        field->moveTo(width == 280 ? 32 : 340, y + 24);
        field->autoScale(true);
    }

    y += 130;
    page.addChild(gallery::caption("Type here", 32, y, 16));
    const auto input = page.addChild(make<TextInput>(576, 40));
    TextStyle style;
    style.font = "Kozuka";
    style.size = 26;
    input->style(style);
    input->colour(0xFFFFFF);
    input->prompt("A name of at most 12 characters");
    input->maxChars(12);
    input->name("input");
    input->moveTo(32, y + 26);
}

const GalleryPage texts("Texts", fill);
}
