#include "gallery/Gallery.h"

#include "base/Settings.h"
#include "base/Text.h"
#include "display/FontBook.h"
#include "display/Image.h"
#include "display/Stage.h"

namespace {
constexpr double titleHeight = 90;

struct Content : Container {};
}

Gallery::Gallery(const std::string& title)
{
    for (const char* name : {"Kozuka", "KozukaBold", "FuturaX", "Taeyhom", "Trajan"})
        fontBook::add(name, settings::asset(str("fonts/", name, ".ttf")));
    fontBook::add("Helvetica", settings::asset("fonts/Kozuka.ttf")); // what native widgets ask for
    fontBook::lenders({"Taeyhom", "Kozuka"});

    Stage::game()->resized().add(this, [this] { fit(); });
    fit();
    const auto& pages = GalleryPage::all();
    const auto wanted = std::ranges::find(pages, title, [](const GalleryPage* page) { return page->title; });
    if (wanted != pages.end())
        open(**wanted);
    else
        openMenu();
}

void Gallery::fit()
{
    scale(Stage::game()->size().width / 640);
}

Container& Gallery::begin(const std::string& title)
{
    destroyChildren();
    addChild(make<Quad>(640, 2000, 0x1A1028))->touchable(false);
    addChild(gallery::caption(title, 32, 24, 36));
    _content = addChild(make<Content>());
    _content->y(titleHeight);
    return *_content;
}

void Gallery::openMenu()
{
    Container& menu = begin("Gallery");
    double x = 32, y = 0;
    for (const GalleryPage* page : GalleryPage::all()) {
        menu.addChild(gallery::button(page->title, {x, y, 280, 64}, this, [this, page] { open(*page); }));
        x = x == 32 ? 328 : 32;
        if (x == 32) y += 80;
    }
}

void Gallery::open(const GalleryPage& page)
{
    page.fill(begin(page.title));
    addChild(gallery::button("Back", {500, 20, 108, 50}, this, [this] { openMenu(); }));
}
