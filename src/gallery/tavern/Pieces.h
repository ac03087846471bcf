#pragma once

#include "display/Image.h"
#include "kit/UI9Slice.h"

/// What the tavern's screens are put together from.
namespace pieces {
/// A picture of the game's atlas.
Ref<Texture> texture(const std::string& name);
Ref<Image> image(const std::string& name);

/// A panel of any size, with nine pieces of the atlas that share a name.
Ref<UI9Slice> panel(const std::string& name, double width, double height);

/// A line of text that is centred in its box.
Ref<Node> text(const std::string& text, const Rect& place, double size, std::uint32_t colour = 0xFFFFFF);

/// A red button; its place is its top left corner.
Ref<Node> button(const std::string& text, Point place, Object* owner, std::function<void()> tapped);
}
