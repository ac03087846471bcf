#include "display/Movie.h"
#include "gallery/GalleryPage.h"

namespace {
/// A bright star on nothing.
Ref<Texture> star()
{
    constexpr int size = 128;
    Bitmap picture(size, size);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const double right = (x + 0.5) * 2 / size - 1, down = (y + 0.5) * 2 / size - 1;
            const double reach = std::hypot(right, down), rays = std::abs(std::cos(2 * std::atan2(down, right)));
            const double light = std::clamp((std::pow(rays, 6) * 0.9 + 0.1 - reach) * 4, 0.0, 1.0);
            std::fill_n(picture.pixel(x, y), 4, std::uint8_t(255 * light));
        }
    return Texture::fromBitmap(picture);
}

std::shared_ptr<const MovieScript> burst()
{
    const auto script = std::make_shared<MovieScript>();
    script->frames = 45;
    const auto picture = star();
    for (int i = 0; i < 8; ++i) {
        const double angle = degrees(i * 45);
        const Point end{std::cos(angle) * 200, std::sin(angle) * 200};
        MovieLayer ray{picture, {64, 64}, blend::add, {}};
        ray.keys.push_back({.frame = 0, .scaleX = 0.1, .scaleY = 0.1, .tint = 0xFFE070});
        ray.keys.push_back(
            {.frame = 30, .x = end.x, .y = end.y, .rotation = degrees(180), .tint = 0xFF7030, .ease = ease::quintOut});
        ray.keys.push_back(
            {.frame = 44, .x = end.x, .y = end.y, .rotation = degrees(270), .alpha = 0, .tint = 0xFF3060});
        script->layers.push_back(std::move(ray));
    }
    return script;
}

void fill(Container& page)
{
    page.addChild(gallery::button("Play", {32, 0, 200, 56}, &page, [&page, script = burst()] {
        const auto movie = page.addChild(make<Movie>(script, nullptr));
        movie->moveTo(320, 380);
        movie->joinClock();
        movie->playOnce();
        movie->eachFrame().add(movie, [movie = movie.get()] {
            if (movie->atEnd()) movie->destroy();
        });
    }));
}

const GalleryPage movies("Movies", fill);
}
