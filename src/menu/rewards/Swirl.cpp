#include "menu/rewards/Swirl.h"

#include "presentation/Bigasset.h"

#include <algorithm>

namespace {
/// White light in the shape of a card, which melts away at its edges.
Texture* softSquare()
{
    static const Ref<Texture> texture = [] {
        constexpr int side = 64;
        constexpr double soft = 9;
        Bitmap light(side, side);
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) {
                const auto beyond = [](int at) {
                    return std::max(0.0, std::abs(at + 0.5 - side / 2) + soft - side / 2);
                };
                const double near = std::clamp(1 - std::hypot(beyond(x), beyond(y)) / soft, 0.0, 1.0);
                std::fill_n(light.pixel(x, y), 4, std::uint8_t(255 * near * near * (3 - 2 * near)));
            }
        return Texture::fromBitmap(light);
    }();
    return texture.get();
}
}

Swirl::Swirl(Seconds length, double angle, double radius) :
    Celebration(length, 0.01), _cards(addChild(make<Container>())), _clipped(addChild(make<Container>())),
    _angle(angle), _radius(radius)
{
    for (Container* layer : {_cards.get(), _clipped.get()}) layer->y(62);
}

Point Swirl::place(double further) const
{
    const double angle = degrees(_angle + further);
    return {std::cos(angle) * _radius, std::sin(angle) * _radius};
}

Image* Swirl::addTo(Container& layer, Texture* picture)
{
    const auto image = layer.addChild(make<Image>(picture ? picture : Bigasset::BlankTexture.get()));
    image->pivot(image->width() / 2, image->height() / 2);
    return image;
}

Image* Swirl::addTo(Container& layer, Texture* picture, double size)
{
    Image* const image = addTo(layer, picture);
    image->width(size);
    image->height(size);
    return image;
}

void Swirl::addGlow(Seconds from, Seconds until)
{
    const Seconds turning = until - from + 1s;
    Container* const glow = addRays(from, {3.4, 4.1, 0.5, 1s, ease::quintOut, 200, turning, ease::linear},
                                    {4.1, 5, 0.7, 1s, ease::quintOut, -140, turning, ease::linear});
    addChildAt(glow, 0);
    glow->y(_cards->y());
    tween(glow, 0.5s).delay(until).to(prop::alpha, 0);
}

Image* Swirl::addFlash(Container& layer, double size)
{
    Image* const flash = addTo(layer, softSquare(), size);
    flash->alpha(0);
    return flash;
}
