#include "display/DisplacementFilter.h"
#include "display/Image.h"
#include "gallery/GalleryPage.h"

namespace {
/// A disc whose light comes from the upper left.
Bitmap paintGem(int size)
{
    Bitmap gem(size, size);
    const double middle = size / 2.0;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const double edge = std::clamp(middle - std::hypot(x + 0.5 - middle, y + 0.5 - middle), 0.0, 1.0);
            const double light = 1 - std::hypot(x - middle * 0.6, y - middle * 0.6) / size;
            const auto shade = std::uint8_t(std::clamp(light, 0.0, 1.0) * 255 * edge);
            std::uint8_t* pixel = gem.pixel(x, y);
            pixel[0] = pixel[1] = pixel[2] = shade;
            pixel[3] = std::uint8_t(255 * edge);
        }
    return gem;
}

Bitmap paintWaves(int size)
{
    Bitmap waves(size, size);
    const double turn = 2 * std::numbers::pi / size;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            std::uint8_t* pixel = waves.pixel(x, y);
            pixel[0] = std::uint8_t(127.5 + 60 * std::sin(x * turn) + 60 * std::sin(y * turn * 2));
            pixel[3] = 255;
        }
    return waves;
}

struct Group : Container {};

void fill(Container& page)
{
    const auto gem = Texture::fromBitmap(paintGem(96));
    page.addChild(gallery::caption("Tints, blend modes and opacity", 32, 0));
    page.addChild(make<Quad>(576, 210, 0x4A3A6A))->moveTo(32, 32);
    const std::uint32_t tints[] = {0xFF5030, 0x30A0FF, 0x50D040, 0xFFE060, 0xA050E0};
    const BlendMode modes[] = {blend::normal, blend::add, blend::multiply, blend::screen, blend::normal};
    for (int i = 0; i < 5; ++i)
        for (int row = 0; row < 2; ++row) {
            const auto image = page.addChild(make<Image>(gem));
            image->colour(tints[i]);
            image->blendMode(row ? modes[i] : blend::normal);
            if (row && i == 4) image->alpha(0.4);
            image->moveTo(48 + i * 112, 38 + row * 100);
        }

    page.addChild(gallery::caption("A tiled picture under a clip that moves", 32, 260));
    const auto window = page.addChild(make<Group>());
    window->moveTo(32, 296);
    window->addChild(make<Image>(gem))->tile(576, 150);
    window->clip(Rect{0, 0, 200, 150});
    tween(window, 2s).to(window->clip()->x, 376).ease(ease::sineInOut).repeat(true);

    page.addChild(gallery::caption("Two groups under one shimmer", 32, 470));
    const auto shimmer = make<DisplacementFilter>(Texture::fromBitmap(paintWaves(64)), 24, 10);
    for (const double x : {32, 330}) {
        const auto group = page.addChild(make<Group>());
        group->moveTo(x, 506);
        for (int i = 0; i < 24; ++i) {
            const auto image = group->addChild(make<Image>(gem));
            image->colour(tints[i % 5]);
            image->scale(0.45);
            image->moveTo(i % 6 * 46, i / 6 * 46);
        }
        group->filter(shimmer);
    }
    page.eachFrame().add(&page, [shimmer](double seconds) { shimmer->offset.y -= seconds * 30; });
}

const GalleryPage pictures("Pictures", fill);
}
