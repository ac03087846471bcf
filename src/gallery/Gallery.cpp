#include "gallery/Gallery.h"

#include "base/DataError.h"
#include "base/Trace.h"
#include "display/PictureLoad.h"
#include "display/Stage.h"
#include "kit/Theme.h"
#include "kit/UIScreen.h"
#include "model/GameMetaData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr double titleHeight = 90;

struct Content : Container {};

std::string titles()
{
    std::string line;
    for (const GalleryPage* page : GalleryPage::all()) line += (line.empty() ? "" : ", ") + page->title;
    return line;
}

/// Without the game's pictures the pages still open.
Bitmap pictureOrNothing(const char* file)
{
    try {
        return readPicture(file);
    }
    catch (const std::exception& error) {
        trace(error.what());
        return {1, 1};
    }
}
}

Gallery::Gallery(const std::string& title)
{
    PlexorFramework::theme = std::make_shared<BootstrapTheme>(true);
    GameMetaData::initialize();
    ArdentideUtil::InitFonts();
    ArdentideUtil::InitBitMapFont();
    Bitmap pieces = pictureOrNothing("spritesheet/bigasset.png"), cards = pictureOrNothing("spritesheet/cardasset.jpg");
    Bigasset::initWithBitmapData(pieces);
    Cardasset::initWithBitmapData(cards);
    WordDataManager::core().loaded().add(this, [this] {
        if (_page) open(*_page);
    });
    WordDataManager::core().InitLanguage();

    Stage::game()->resized().add(this, [this] { fit(); });
    fit();
    const auto& pages = GalleryPage::all();
    const auto wanted = std::ranges::find(pages, title, [](const GalleryPage* page) { return page->title; });
    if (wanted != pages.end())
        open(**wanted);
    else if (title.empty())
        openMenu();
    else
        throw DataError("--gallery " + title, "there is no such page. These are the ones: " + titles());
}

void Gallery::fit()
{
    const Rect& screen = Stage::game()->size();
    scale(screen.width / 640);
    UIScreen::initDeviceFrame(640, screen.height / scaleY(), scaleX());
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
    _page = nullptr;
    Container& menu = begin("Gallery");
    int number = 0;
    for (const GalleryPage* page : GalleryPage::all()) {
        const Rect place{32 + number % 3 * 196.0, number / 3 * 80.0, 184, 64};
        menu.addChild(gallery::button(page->title, place, this, [this, page] { open(*page); }));
        ++number;
    }
}

void Gallery::open(const GalleryPage& page)
{
    _page = &page;
    page.fill(begin(page.title));
    auto& words = WordDataManager::core();
    const bool thai = words.language() == WordDataManager::THAI;
    addChild(gallery::button(thai ? "English" : "ไทย", {380, 20, 108, 50}, this, [&words, thai] {
        words.language(thai ? WordDataManager::ENGLISH : WordDataManager::THAI);
    }));
    addChild(gallery::button("Back", {500, 20, 108, 50}, this, [this] { openMenu(); }));
}
