#include "menu/quests/MapPicture.h"

#include "base/Trace.h"
#include "display/PictureLoad.h"

#include <cmath>

namespace {
// Where the parts lie in "map/drifting.png".
constexpr Rect largeCloud{0, 0, 160, 96}, smallCloud{0, 96, 120, 96}, caravel{180, 120, 64, 64};

struct Cloud {
    Rect part;
    Point start;
    double speed; ///< in points a second
};
constexpr Cloud clouds[]{
    {largeCloud, {90, 265}, 7}, {smallCloud, {430, 455}, 10}, {smallCloud, {40, 600}, 9}, {largeCloud, {380, 700}, 6}};
constexpr Point anchorage{197, 508};
}

MapPicture::MapPicture(double width, double height) : _width(width), _height(height)
{
    touchable(false);
    addChild(_sea);
    loadPicture("map/drifting.png", this, [this](LoadedPicture& loaded) {
        if (loaded.error.empty())
            putOn(loaded.bitmap);
        else
            trace(loaded.error);
    });
}

void MapPicture::show(Bitmap picture, bool world)
{
    const auto texture = Texture::fromBitmap(std::move(picture));
    if (_picture) {
        _picture->texture()->dispose();
        _picture->texture(texture);
    }
    else {
        _picture = make<Image>(texture);
        addChildAt(_picture, 0);
    }
    _picture->width(_width); // a stand-in for a missing picture is small
    _picture->height(_height);
    _sea->visible(world);
}

void MapPicture::putOn(const Bitmap& drifting)
{
    const auto parts = Texture::fromBitmap(drifting);
    const auto ship = _sea->addChild(make<Image>(Texture::region(parts, caravel)));
    ship->pivot(caravel.width / 2, caravel.height);
    for (const Cloud& cloud : clouds) {
        _clouds.push_back(addChild(make<Image>(Texture::region(parts, cloud.part))));
        _clouds.back()->moveTo(cloud.start.x, cloud.start.y);
        _clouds.back()->alpha(0.85);
    }
    AnimationClock::calm().stepped().add(this, [this](double seconds) { drift(seconds); });
}

void MapPicture::drift(double seconds)
{
    _time += seconds;
    for (std::size_t i = 0; i < _clouds.size(); ++i) {
        Image& cloud = *_clouds[i];
        cloud.x(cloud.x() > _width ? -cloud.width() : cloud.x() + clouds[i].speed * seconds);
    }
    _sea->moveTo(anchorage.x + 12 * std::sin(_time * 0.12), anchorage.y + 2 * std::sin(_time * 1.7));
    _sea->rotation(0.05 * std::sin(_time * 1.1));
}
