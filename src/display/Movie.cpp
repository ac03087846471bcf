#include "display/Movie.h"

#include "display/Renderer.h"

namespace {
std::uint32_t mixed(std::uint32_t from, std::uint32_t to, double way)
{
    std::uint32_t colour = 0;
    for (int shift = 16; shift >= 0; shift -= 8) {
        const double a = from >> shift & 0xFF, b = to >> shift & 0xFF;
        colour |= static_cast<std::uint32_t>(a + (b - a) * way + 0.5) << shift;
    }
    return colour;
}

// The layer at a frame, or nothing before its first and after its last key.
std::optional<MovieKey> at(const MovieLayer& layer, double frame)
{
    const auto& keys = layer.keys;
    if (keys.empty() || frame < keys.front().frame || frame >= keys.back().frame + 1) return {};
    auto next = std::find_if(keys.begin(), keys.end(), [&](const MovieKey& key) { return key.frame > frame; });
    const MovieKey& from = *(next - 1);
    if (next == keys.end()) return from;
    const double way = next->ease((frame - from.frame) / (next->frame - from.frame));
    const auto glide = [&](double MovieKey::*value) { return from.*value + ((*next).*value - from.*value) * way; };
    return MovieKey{frame,
                    glide(&MovieKey::x),
                    glide(&MovieKey::y),
                    glide(&MovieKey::scaleX),
                    glide(&MovieKey::scaleY),
                    glide(&MovieKey::rotation),
                    glide(&MovieKey::alpha),
                    mixed(from.tint, next->tint, std::clamp(way, 0.0, 1.0))};
}

Matrix placed(const MovieKey& key, Point pivot)
{
    const double cosine = std::cos(key.rotation), sine = std::sin(key.rotation);
    Matrix m{cosine * key.scaleX, sine * key.scaleX, -sine * key.scaleY, cosine * key.scaleY, 0, 0};
    const Point shift = m * pivot;
    m.tx = key.x - shift.x;
    m.ty = key.y - shift.y;
    return m;
}
}

Movie::Movie(std::shared_ptr<const MovieScript> script, Ref<MovieLibrary> library) :
    _script(std::move(script)), _library(std::move(library))
{
    touchable(false);
}

void Movie::advance(double seconds)
{
    if (!_playing) return;
    _frame += seconds * _script->frameRate;
    if (_loops) {
        _frame = std::fmod(_frame, _script->frames);
        return;
    }
    _frame = std::min(_frame, _script->frames - 1.0);
    if (atEnd()) _playing = false;
}

Rect Movie::contentBounds() const
{
    Rect all;
    for (const auto& layer : _script->layers)
        if (const auto key = at(layer, _frame))
            all = all.united(placed(*key, layer.pivot).around({0, 0, layer.picture->width(), layer.picture->height()}));
    return all;
}

void Movie::draw(Renderer& renderer)
{
    for (const auto& layer : _script->layers) {
        const auto key = at(layer, _frame);
        if (!key || key->alpha <= 0) continue;
        renderer.enter(placed(*key, layer.pivot), key->alpha, layer.blend);
        const auto width = static_cast<float>(layer.picture->width()),
                   height = static_cast<float>(layer.picture->height());
        const std::uint32_t tint = 0xFF000000 | key->tint;
        renderer.quad(
            layer.picture,
            {Corner{0, 0, 0, 0, tint}, {width, 0, 1, 0, tint}, {width, height, 1, 1, tint}, {0, height, 0, 1, tint}});
        renderer.leave();
    }
}

Ref<Movie> flipBook(const std::vector<Ref<Texture>>& pictures, double frameRate)
{
    const auto script = std::make_shared<MovieScript>();
    script->frames = std::max(1, int(pictures.size()));
    script->frameRate = frameRate;
    for (const auto& picture : pictures)
        script->layers.push_back({picture, {}, {}, {{.frame = double(script->layers.size())}}});
    const auto movie = make<Movie>(script, nullptr);
    movie->loop();
    return movie;
}
