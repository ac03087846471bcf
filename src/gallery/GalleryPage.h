#pragma once

#include "display/Container.h"

/// A page of the developers' gallery. To add one, define it in a file of this folder:
///
///     const GalleryPage particles("Particles", [](Container& page) { page.addChild(make<Fountain>()); });
///
/// The page is 640 points wide and begins below the title; it is destroyed when the player goes back.
class GalleryPage {
public:
    GalleryPage(std::string title, std::function<void(Container& page)> fill);

    std::string title;
    std::function<void(Container& page)> fill;

    /// All pages by title.
    static const std::vector<const GalleryPage*>& all();

private:
    static std::vector<const GalleryPage*>& known();
};

/// Parts that pages are laid out with.
namespace gallery {
/// A line of text in the gallery's own style.
Ref<Node> caption(const std::string& text, double x, double y, double size = 20);

/// A button of the gallery's own style.
Ref<Node> button(const std::string& text, const Rect& place, Object* owner, std::function<void()> tapped);
}
