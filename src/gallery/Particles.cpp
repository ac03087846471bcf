#include "display/Image.h"
#include "display/ParticleSystem.h"
#include "gallery/GalleryPage.h"

namespace {
Ref<Texture> spark()
{
    Bitmap glow(32, 32);
    for (int y = 0; y < 32; ++y)
        for (int x = 0; x < 32; ++x) {
            const double light = std::max(0.0, 1 - std::hypot(x - 15.5, y - 15.5) / 16);
            std::fill_n(glow.pixel(x, y), 4, std::uint8_t(255 * light * light));
        }
    return Texture::fromBitmap(glow);
}

void fill(Container& page)
{
    page.addChild(gallery::caption("The trail follows the finger", 32, 0));
    const auto ground = page.addChild(make<Quad>(640, 760, 0x0C0814));
    ground->y(40);

    ParticleEmitter emitter;
    emitter.maxParticles = 400;
    emitter.lifespan = {1.2, 0.4};
    emitter.angle = {270, 25};
    emitter.speed = {220, 60};
    emitter.gravityY = 200;
    emitter.startSize = {36, 12};
    emitter.endSize = {4};
    emitter.startColour = {{{1}, {0.6, 0.2}, {0.2}, {1}}};
    emitter.endColour = {{{0.8}, {0.1}, {0.3}, {0}}};
    const auto fire = page.addChild(make<ParticleSystem>(emitter, spark()));
    fire->moveTo(320, 500);
    fire->start();
    ground->touched().add(fire, [&page, fire = fire.get()](const Touch& touch) {
        const Point place = touch.position(page);
        fire->moveTo(place.x, place.y);
    });
}

const GalleryPage particles("Particles", fill);
}
