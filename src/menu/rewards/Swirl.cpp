#include "menu/rewards/Swirl.h"

#include "presentation/Bigasset.h"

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

Quad* Swirl::addFlash(Container& layer, double size)
{
    const auto flash = layer.addChild(make<Quad>(size, size, 0xFFFFFF));
    flash->pivot(size / 2, size / 2);
    flash->alpha(0);
    return flash;
}
