#include "menu/rewards/Celebration.h"

#include "presentation/Bigasset.h"
#include "presentation/UiParticle.h"

Image* Celebration::add(Texture* picture, double scale)
{
    const auto image = addChild(make<Image>(picture ? picture : Bigasset::BlankTexture.get()));
    image->pivot(image->contentBounds().width / 2, image->contentBounds().height / 2);
    image->scale(scale);
    image->alpha(0);
    return image;
}

Container* Celebration::addRays(Seconds delay, const Shine& first, const Shine& second)
{
    const auto rays = addChild(make<Container>());
    rays->blendMode(blend::add);
    for (const Shine& shine : {first, second}) {
        Image* const ray = rays->addChild(add(Bigasset::light, 0.2));
        tween(ray, shine.growing)
            .delay(delay)
            .to(prop::scaleX, shine.scaleX)
            .to(prop::scaleY, shine.scaleY)
            .to(prop::alpha, shine.alpha)
            .ease(shine.ease);
        tween(ray, shine.turning).delay(delay).to(prop::rotation, degrees(shine.turn)).ease(shine.turningEase);
    }
    return rays;
}

void Celebration::turnOn(const Container& rays, Seconds delay, double turn)
{
    tween(rays.childAt(0), 48s).delay(delay).to(prop::rotation, degrees(-turn));
    tween(rays.childAt(1), 48s).delay(delay).to(prop::rotation, degrees(turn));
}

void Celebration::addSparks(Container& layer, Seconds delay)
{
    const auto sparks = layer.addChild(make<UiParticle>("lightboom"));
    after(delay, sparks, [sparks = sparks.get()] { sparks->boom(); });
}
