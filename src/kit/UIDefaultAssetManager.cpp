#include "kit/UIDefaultAssetManager.h"

#include "display/Container.h"
#include "display/Shape.h"
#include "display/Snapshot.h"
#include "display/TextField.h"
#include "kit/CanvasTextureSet.h"

namespace {
Ref<Texture> halfDisc(double top)
{
    Shape disc;
    disc.circle({5, 5}, 5, Paint::colour(0x000000, 0.5));
    return Texture::fromBitmap(snapshot(disc, {0, top, 10, 5}));
}

/// A sheet in the making: what is drawn for each piece lies where the piece is cut.
class Sheet {
public:
    Sheet() { _drawing->addChild(_shapes); }

    void add(const std::string& name, const Rect& area, bool repeat = false)
    {
        _pieces.push_back({name, area, repeat});
    }

    /// A tile that repeats: a weave of two shades.
    void tile(const std::string& name, const Rect& area, std::uint32_t colour, std::uint32_t thread)
    {
        add(name, area, true);
        _shapes->rectangle(area, Paint::colour(colour));
        const double half = area.width / 2;
        _shapes->rectangle({area.x, area.y, half, half}, Paint::colour(thread));
        _shapes->rectangle({area.x + half, area.y + half, half, half}, Paint::colour(thread));
    }

    void button(const std::string& name, const std::string& text, Point place, bool pressed = false)
    {
        const Rect area{place.x, place.y, 120, 59};
        add(name, area);
        const Rect plate{area.x + 4, area.y + 5, 112, 49};
        _shapes->roundedRectangle(plate, 8, Paint{{{0, pressed ? 0x2A4070u : 0x6A86B8u}, {1, 0x3A5488}}});
        _shapes->roundedRectangle(plate, 8, Paint::colour(0x22335A, 1, 2));
        write(text, area, 22);
    }

    void title(const std::string& name, const std::string& text, const Rect& area, HAlign align = HAlign::center)
    {
        add(name, area);
        write(text, area, 30, align);
    }

    void write(const std::string& text, const Rect& area, double size, HAlign align = HAlign::center)
    {
        const auto field = _drawing->addChild(make<TextField>(area.width, area.height, text, "Kozuka", size, 0xFFFFFF));
        field->hAlign(align);
        field->moveTo(area.x, area.y);
    }

    Shape& shapes() { return *_shapes; }

    Ref<CanvasTextureSet> cut(double width, double height) const
    {
        const auto set = make<CanvasTextureSet>(snapshot(*_drawing, {0, 0, width, height}));
        for (const auto& piece : _pieces) set->initSubTextureByRect(piece.name, piece.area, piece.repeat);
        return set;
    }

private:
    struct Piece {
        std::string name;
        Rect area;
        bool repeat;
    };
    struct Drawing : Container {};
    Ref<Drawing> _drawing = make<Drawing>();
    Ref<Shape> _shapes = make<Shape>();
    std::vector<Piece> _pieces;
};

Ref<CanvasTextureSet> backgrounds()
{
    Sheet sheet;
    sheet.tile("backgroundTextureLightblue", {0, 0, 16, 16}, 0xB8CCE4, 0xAEC4DE);
    sheet.tile("backgroundTextureDarkblue", {16, 0, 16, 16}, 0x2C4468, 0x283E60);
    sheet.tile("backgroundTextureLightgray", {32, 0, 16, 16}, 0xD4D4D4, 0xCCCCCC);
    sheet.tile("backgroundTextureDarkgray", {48, 0, 16, 16}, 0x444444, 0x3E3E3E);
    sheet.tile("backgroundTextureGoogleMap", {0, 16, 32, 32}, 0xE8E4DC, 0xE2DED4);
    return sheet.cut(64, 48);
}

Ref<CanvasTextureSet> socialNetwork()
{
    Sheet sheet;
    const Rect bar{0, 0, 8, 128}, search{0, 128, 160, 88};
    sheet.add("fbNavigationbarBackground", bar, true);
    sheet.shapes().rectangle(bar, Paint{{{0, 0x5872A8}, {1, 0x34508A}}});
    sheet.title("fbNavigationbarTitleLogin", "Login", {161, 0, 102, 40});
    sheet.title("fbNavigationbarTitleLogout", "Logout", {264, 0, 131, 40});
    sheet.title("fbNavigationbarTitleFriend", "Select Friend", {161, 40, 248, 39}, HAlign::right);
    sheet.add("fbNavigationbarTitleFriends", {161, 40, 272, 39}); // the same words and room for an "s"
    sheet.write("s", {409, 40, 24, 39}, 30, HAlign::left);
    for (const bool pressed : {false, true}) {
        const std::string end = pressed ? "_down" : "";
        const double y = pressed ? 138 : 79;
        sheet.button("fbNavigationbarButtonCancel" + end, "Cancel", {161, y}, pressed);
        sheet.button("fbNavigationbarButtonOK" + end, "OK", {282, y}, pressed);
        sheet.button("fbNavigationbarButtonBack" + end, "Back", {403, y}, pressed);
    }
    sheet.button("fbNavigationbarButtonSelected", "Selected", {161, 197});
    sheet.button("fbNavigationbarButtonAll", "All", {282, 197});
    sheet.shapes().rectangle(search, Paint::colour(0xC8D0DC));
    sheet.shapes().roundedRectangle({12, 144, 136, 56}, 28, Paint::colour(0xFFFFFF));
    sheet.add("fbSearchBar_L", {0, 128, 58, 88});
    sheet.add("fbSearchBar_C", {58, 128, 64, 88});
    sheet.add("fbSearchBar_R", {122, 128, 38, 88});
    return sheet.cut(523, 256);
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
    static const auto patterns = backgrounds();
    static const auto bars = socialNetwork();
    return name.starts_with("fb") ? bars->getSubTextureByName(name) : patterns->getSubTextureByName(name);
}
