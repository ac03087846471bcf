#include "kit/UIDefaultAssetManager.h"

#include "base/Trace.h"
#include "display/PictureLoad.h"
#include "display/Shape.h"
#include "display/Snapshot.h"
#include "kit/CanvasTextureSet.h"

#include <span>

namespace {
Ref<Texture> halfDisc(double top)
{
    Shape disc;
    disc.circle({5, 5}, 5, Paint::colour(0x000000, 0.5));
    return Texture::fromBitmap(snapshot(disc, {0, top, 10, 5}));
}

struct Piece {
    const char* name;
    Rect area;
    bool repeat = false;
};

const Piece backgroundPieces[] = {
    {"backgroundTextureLightblue", {0, 0, 16, 16}, true},  {"backgroundTextureDarkblue", {16, 0, 16, 16}, true},
    {"backgroundTextureLightgray", {32, 0, 16, 16}, true}, {"backgroundTextureDarkgray", {48, 0, 16, 16}, true},
    {"backgroundTextureGoogleMap", {0, 16, 32, 32}, true},
};

const Piece networkPieces[] = {
    {"fbNavigationbarBackground", {0, 0, 8, 128}, true},
    {"fbNavigationbarTitleLogin", {161, 0, 102, 40}},
    {"fbNavigationbarTitleLogout", {264, 0, 131, 40}},
    {"fbNavigationbarTitleFriend", {161, 40, 248, 39}},
    {"fbNavigationbarTitleFriends", {161, 40, 272, 39}},
    {"fbNavigationbarButtonCancel", {161, 79, 120, 59}},
    {"fbNavigationbarButtonOK", {282, 79, 120, 59}},
    {"fbNavigationbarButtonBack", {403, 79, 120, 59}},
    {"fbNavigationbarButtonCancel_down", {161, 138, 120, 59}},
    {"fbNavigationbarButtonOK_down", {282, 138, 120, 59}},
    {"fbNavigationbarButtonBack_down", {403, 138, 120, 59}},
    {"fbNavigationbarButtonSelected", {161, 197, 120, 59}},
    {"fbNavigationbarButtonAll", {282, 197, 120, 59}},
    {"fbSearchBar_L", {0, 128, 58, 88}},
    {"fbSearchBar_C", {58, 128, 64, 88}},
    {"fbSearchBar_R", {122, 128, 38, 88}},
};

Ref<CanvasTextureSet> cut(const char* file, std::span<const Piece> pieces)
{
    Bitmap sheet(1, 1);
    try {
        sheet = readPicture(file);
    }
    catch (const std::exception& error) {
        trace(error.what());
    }
    auto set = make<CanvasTextureSet>(sheet);
    for (const auto& piece : pieces) set->initSubTextureByRect(piece.name, piece.area, piece.repeat);
    return set;
}
}

Ref<Texture> UIDefaultAssetManager::blankTexture()
{
    static const auto texture = Texture::fromBitmap(Bitmap(8, 8));
    return texture;
}

Ref<Texture> UIDefaultAssetManager::topScrubber()
{
    static const auto texture = halfDisc(0);
    return texture;
}

Ref<Texture> UIDefaultAssetManager::bottomScrubber()
{
    static const auto texture = halfDisc(5);
    return texture;
}

Ref<Texture> UIDefaultAssetManager::texture(const std::string& name)
{
    static const auto patterns = cut("kit/CanvasBackground.png", backgroundPieces);
    static const auto bars = cut("kit/CanvasFacebook.png", networkPieces);
    return name.starts_with("fb") ? bars->getSubTextureByName(name) : patterns->getSubTextureByName(name);
}
