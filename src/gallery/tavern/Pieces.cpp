#include "gallery/tavern/Pieces.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "display/TextField.h"
#include "kit/CanvasTextureSet.h"
#include "kit/TouchComposer.h"

#include <sstream>

namespace {
Ref<CanvasTextureSet> readAtlas()
{
    const std::string sheet = readFile(settings::asset("spritesheet/bigasset.png"));
    auto atlas = make<CanvasTextureSet>(Bitmap::decode(sheet));
    std::istringstream table(readFile(settings::asset("spritesheet/bigasset.tsv")));
    Rect area;
    bool repeats;
    for (std::string name; std::getline(table, name, '\t');) {
        table >> area.x >> area.y >> area.width >> area.height >> repeats >> std::ws;
        atlas->initSubTextureByRect(name, area, repeats);
    }
    return atlas;
}

struct Button : Container {};
}

Ref<Texture> pieces::texture(const std::string& name)
{
    static const auto atlas = readAtlas();
    return atlas->getSubTextureByName(name);
}

Ref<Image> pieces::image(const std::string& name)
{
    return make<Image>(texture(name));
}

Ref<UI9Slice> pieces::panel(const std::string& name, double width, double height)
{
    std::vector<Ref<Image>> images;
    for (int i = 0; i < 9; ++i) images.push_back(image(str(name, "_", i)));
    auto panel = make<UI9Slice>(UI9Slice::NINE_SCALE);
    panel->initWithImages(images);
    panel->width(width);
    panel->height(height);
    return panel;
}

Ref<Node> pieces::text(const std::string& text, const Rect& place, double size, std::uint32_t colour)
{
    auto field = make<TextField>(place.width, place.height, text, "KozukaBold", size, colour);
    field->moveTo(place.x, place.y);
    field->touchable(false);
    return field;
}

Ref<Node> pieces::button(const std::string& text, Point place, Object* owner, std::function<void()> tapped)
{
    auto button = make<Button>();
    button->moveTo(place.x, place.y);
    const auto plate = button->addChild(image("btn_red"));
    button->addChild(pieces::text(text, {0, 0, plate->width(), plate->height()}, 26));
    make<TouchComposer>(button)->initAsAlphaButton()->click(owner, std::move(tapped));
    return button;
}
