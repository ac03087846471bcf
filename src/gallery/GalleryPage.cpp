#include "gallery/GalleryPage.h"

#include "display/Shape.h"
#include "display/TextField.h"

GalleryPage::GalleryPage(std::string title, std::function<void(Container&)> fill) :
    title(std::move(title)), fill(std::move(fill))
{
    known().push_back(this);
}

std::vector<const GalleryPage*>& GalleryPage::known()
{
    static auto* pages = new std::vector<const GalleryPage*>;
    return *pages;
}

const std::vector<const GalleryPage*>& GalleryPage::all()
{
    std::ranges::sort(known(), {}, [](const GalleryPage* page) { return page->title; });
    return known();
}

namespace gallery {
namespace {
struct GalleryButton : Container {};
}

Ref<Node> caption(const std::string& text, double x, double y, double size)
{
    const auto field = make<TextField>(600, size * 1.4, text, "Kozuka", size, 0xF2E6C8);
    field->hAlign(HAlign::left);
    field->autoSize(AutoSize::both);
    field->moveTo(x, y);
    field->touchable(false);
    return field;
}

Ref<Node> button(const std::string& text, const Rect& place, Object* owner, std::function<void()> tapped)
{
    const auto button = make<GalleryButton>();
    button->moveTo(place.x, place.y);
    const auto plate = button->addChild(make<Shape>());
    const Rect area{1, 1, place.width - 2, place.height - 2};
    plate->roundedRectangle(area, 12, Paint{{{0, 0x6A4A9C}, {1, 0x3A2468}}});
    plate->roundedRectangle(area, 12, Paint::colour(0xD8B060, 1, 2));
    const auto label = button->addChild(make<TextField>(place.width, place.height, text, "Kozuka", 22, 0xFFFFFF));
    label->autoScale(true);
    label->touchable(false);

    const Callback<> call(owner, std::move(tapped));
    button->touched().add(button, [button = button.get(), call](const Touch& touch) {
        const bool inside = button->contains(touch.position(*button));
        const bool ended = touch.phase == Touch::ended;
        button->alpha(inside && !ended && touch.phase != Touch::hover ? 0.6 : 1);
        if (inside && ended) call();
    });
    return button;
}
}
