#include "presentation/Bigasset.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Trace.h"
#include "presentation/AtlasRestore.h"

#include <map>
#include <sstream>

namespace {
struct Place {
    Rect area;
    bool repeat = false;
};

std::map<std::string, Place> readPlaces()
{
    std::map<std::string, Place> places;
    try {
        std::istringstream list(readFile(settings::asset("spritesheet/bigasset.tsv")));
        std::string name;
        Place place;
        while (list >> name >> place.area.x >> place.area.y >> place.area.width >> place.area.height >> place.repeat)
            places[name] = place;
    }
    catch (const std::exception& error) {
        trace(error.what());
    }
    return places;
}
}

Ref<CanvasTextureSet> Bigasset::canvas;
#define BIGASSET_PIECE(name) Ref<Texture> Bigasset::name;
#include "BigassetPieces.inc"
#undef BIGASSET_PIECE

bool Bigasset::initWithBitmapData(Bitmap& bitmapData)
{
    canvas = make<CanvasTextureSet>(std::move(bitmapData));
    const auto places = readPlaces();
    std::string missing;
    const auto cut = [&](const std::string& name) {
        const auto found = places.find(name);
        if (found == places.end()) missing += " " + name;
        const Place place = found == places.end() ? Place{{0, 0, 1, 1}} : found->second;
        return canvas->initSubTextureByRect(name, place.area, place.repeat);
    };
#define BIGASSET_PIECE(name) name = cut(#name);
#include "BigassetPieces.inc"
#undef BIGASSET_PIECE
    if (!places.empty() && !missing.empty()) trace("The main atlas lacks", missing);
    restoreFromFile(*canvas->canvasTexture, "spritesheet/bigasset.png");
    return true;
}
