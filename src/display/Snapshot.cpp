#include "display/Snapshot.h"

#include "display/Node.h"
#include "display/Renderer.h"
#include "display/TextureData.h"

namespace {
using Colour = std::array<float, 4>;

/// The colour at a place given in pixels, mixed from the four pixels around it.
Colour sample(const DrawList::Vertex& corner, const Bitmap& pixels, double x, double y)
{
    const auto within = [&](double value, int axis, int size) {
        if (corner.repeats[axis]) return value - std::floor(value / size) * size;
        return std::clamp(value, corner.limits[axis] / 65535.0 * size, corner.limits[axis + 2] / 65535.0 * size);
    };
    x = within(x, 0, pixels.width()) - 0.5;
    y = within(y, 1, pixels.height()) - 0.5;
    const int left = int(std::floor(x)), top = int(std::floor(y));
    const auto shareX = float(x - left), shareY = float(y - top);
    Colour mixed{};
    for (int dy = 0; dy < 2; ++dy)
        for (int dx = 0; dx < 2; ++dx) {
            const float share = (dx ? shareX : 1 - shareX) * (dy ? shareY : 1 - shareY);
            if (share == 0) continue;
            const auto* pixel = pixels.pixel((left + dx + pixels.width()) % pixels.width(),
                                             (top + dy + pixels.height()) % pixels.height());
            for (int i = 0; i < 4; ++i) mixed[i] += share * pixel[i];
        }
    return mixed;
}

void paint(const DrawList::Vertex* corners, const Bitmap* texture, const Rect& clip, Bitmap& target)
{
    // Pictures are parallelograms: a place on them is a share of the way along their top and their left edge.
    const DrawList::Vertex &origin = corners[0], &right = corners[1], &below = corners[3];
    const Matrix toStage{right.x - origin.x, right.y - origin.y, below.x - origin.x,
                         below.y - origin.y, origin.x,           origin.y};
    const Matrix toShare = toStage.inverse();
    const Rect area = toStage.around({0, 0, 1, 1}).intersection(clip);
    if (area.empty() || toShare.a * toShare.d == toShare.b * toShare.c) return;

    for (int y = int(std::ceil(area.y - 0.5)); y + 0.5 < area.bottom(); ++y)
        for (int x = int(std::ceil(area.x - 0.5)); x + 0.5 < area.right(); ++x) {
            const Point share = toShare * Point{x + 0.5, y + 0.5};
            if (share.x < 0 || share.x >= 1 || share.y < 0 || share.y >= 1) continue;
            Colour colour{255, 255, 255, 255};
            if (texture)
                colour = sample(
                    origin, *texture,
                    (origin.u + share.x * (right.u - origin.u) + share.y * (below.u - origin.u)) * texture->width(),
                    (origin.v + share.x * (right.v - origin.v) + share.y * (below.v - origin.v)) * texture->height());
            std::uint8_t* pixel = target.pixel(x, y);
            const float uncovered = 1 - colour[3] * origin.colour[3] / (255 * 255);
            for (int i = 0; i < 4; ++i)
                pixel[i] =
                    std::uint8_t(std::min(255.f, colour[i] * origin.colour[i] / 255 + pixel[i] * uncovered + 0.5f));
        }
}
}

void paint(const Renderer& drawn, Bitmap& picture)
{
    const Rect whole{0, 0, double(picture.width()), double(picture.height())};
    const DrawList& list = drawn.list();
    for (const auto& step : list.steps) {
        if (step.action != DrawList::Action::draw) continue;
        const Rect clip = step.clip ? step.clip->intersection(whole) : whole;
        for (std::uint32_t i = step.first; i < step.first + step.count; i += 4) {
            const auto slot = list.vertices[i].slot;
            const Bitmap* texture = slot ? &step.textures[slot - 1]->pixels : nullptr;
            if (!texture || !texture->empty()) paint(&list.vertices[i], texture, clip, picture);
        }
    }
}

Bitmap snapshot(Node& node, const Rect& area, double scale)
{
    Bitmap picture(int(std::ceil(area.width * scale)), int(std::ceil(area.height * scale)));
    const Matrix toPicture = Matrix{scale, 0, 0, scale, -area.x * scale, -area.y * scale} * node.toParent().inverse();
    Renderer renderer;
    for (int pass = 0; pass < 2; ++pass) { // texts and shapes take the exact size once they rest
        renderer.clear();
        renderer.enter(toPicture, 1, std::nullopt);
        node.render(renderer);
        renderer.leave();
    }
    paint(renderer, picture);
    return picture;
}
