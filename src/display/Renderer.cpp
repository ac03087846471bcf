#include "display/Renderer.h"

#include "display/DisplacementFilter.h"
#include "display/TextureData.h"

#include <unordered_set>

namespace {
constexpr std::size_t largestStep = 65536; // vertices that 16-bit indices reach

// A step of its own costs about as much as choosing among several textures for so many pixels.
constexpr float pixelsWorthAStep = 20000;

struct Recording : Object {
    DrawList list;
    std::vector<std::shared_ptr<TextureData>> textures;
    Matrix fromStage; ///< back to the coordinates in which it was drawn
};

std::uint8_t toByte(double value)
{
    return static_cast<std::uint8_t>(std::clamp(value, 0.0, 255.0) + 0.5);
}

std::array<std::uint8_t, 4> premultiplied(std::uint32_t tint, float alpha)
{
    if (alpha == 1 && tint >> 24 == 255)
        return {std::uint8_t(tint >> 16), std::uint8_t(tint >> 8), std::uint8_t(tint), 255};
    const float opacity = float(tint >> 24) * (alpha / 255);
    const auto part = [&](std::uint32_t value) { return std::uint8_t(float(value & 255) * opacity + 0.5f); };
    return {part(tint >> 16), part(tint >> 8), part(tint), part(255)};
}

/// What fades lets something shine through, however opaque it is.
BlendMode fading(BlendMode mode, double alpha)
{
    return mode == blend::none && alpha < 1 ? blend::normal : mode;
}

/// Maps places fast; a float is exact to a thousandth of a pixel on the largest screens.
struct FloatMatrix {
    struct Way {
        float x, y;
    };
    explicit FloatMatrix(const Matrix& m) :
        a(float(m.a)), b(float(m.b)), c(float(m.c)), d(float(m.d)), tx(float(m.tx)), ty(float(m.ty))
    {
    }
    Way turned(float x, float y) const { return {a * x + c * y, b * x + d * y}; }
    float a, b, c, d, tx, ty;
};

// A way rather than a place: mapped without the matrix's own shift.
Point turned(const Matrix& matrix, Point way)
{
    return {matrix.a * way.x + matrix.c * way.y, matrix.b * way.x + matrix.d * way.y};
}

// Moves one end of an edge to where the texture begins.
void cut(Corner& end, const Corner& other, float Corner::*axis, float low, float high)
{
    const float wanted = std::clamp(end.*axis, low, high);
    if (wanted == end.*axis || end.*axis == other.*axis) return;
    const float way = std::min(1.f, (wanted - end.*axis) / (other.*axis - end.*axis));
    end.x += (other.x - end.x) * way;
    end.y += (other.y - end.y) * way;
    end.u += (other.u - end.u) * way;
    end.v += (other.v - end.v) * way;
}

// Leaves out what a region shows from beyond its texture's edge.
std::array<Corner, 4> within(const Texture::Source& source, std::array<Corner, 4> corners)
{
    const auto cutEdges = [&](std::array<std::pair<int, int>, 2> edges, float Corner::*axis, float begin,
                              float length) {
        for (const auto& [a, b] : edges) {
            cut(corners[a], corners[b], axis, -begin / length, (1 - begin) / length);
            cut(corners[b], corners[a], axis, -begin / length, (1 - begin) / length);
        }
    };
    cutEdges({{{0, 1}, {3, 2}}}, &Corner::u, source.left, source.across);
    cutEdges({{{0, 3}, {1, 2}}}, &Corner::v, source.top, source.down);
    return corners;
}
}

void Renderer::clear()
{
    _list.vertices.clear();
    _list.steps.clear();
    _states.assign(1, State{});
    _clips.assign(1, std::nullopt);
}

Renderer::Slots Renderer::join(BlendMode blend, const std::optional<Rect>& clip, TextureData* const* textures,
                               std::size_t textureCount, std::size_t first, std::size_t count, float area)
{
    Slots slots{};
    const auto place = [&](DrawList::Step& step) {
        auto end = step.textures.begin() + step.textureCount;
        for (std::size_t i = 0; i < textureCount; ++i) {
            const auto found = std::find(step.textures.begin(), end, textures[i]);
            if (found == step.textures.end()) return false;
            if (found == end) *end++ = textures[i];
            slots[i + 1] = std::uint8_t(found - step.textures.begin() + 1);
        }
        const std::size_t mixed = end - step.textures.begin();
        const bool strangers = mixed > textureCount, grows = mixed > step.textureCount;
        if ((strangers && area > pixelsWorthAStep) || (grows && step.area > pixelsWorthAStep)) return false;
        step.textureCount = std::uint8_t(mixed);
        step.count += count;
        step.area += area;
        return true;
    };
    if (!_list.steps.empty()) {
        auto& last = _list.steps.back();
        if (last.action == DrawList::Action::draw && last.blend == blend && last.clip == clip &&
            last.count + count <= largestStep && place(last))
            return slots;
    }
    DrawList::Step step;
    step.blend = blend;
    step.clip = clip;
    step.first = first;
    place(step);
    _list.steps.push_back(step);
    return slots;
}

Renderer::Place Renderer::add(TextureData* texture, float area)
{
    // Light that is added needs no step of its own: it is a picture that covers nothing.
    const BlendMode mode = _states.back().blend;
    const BlendMode blend = mode == blend::add ? blend::normal : fading(mode, _states.back().alpha);
    const std::size_t first = _list.vertices.size();
    _list.vertices.resize(first + 4);
    DrawList::Vertex* const vertices = &_list.vertices[first];

    // Most pictures have a texture that the last step knows.
    if (texture && !_list.steps.empty()) {
        auto& last = _list.steps.back();
        const auto end = last.textures.begin() + last.textureCount;
        const auto known = std::find(last.textures.begin(), end, texture);
        if (known != end && last.action == DrawList::Action::draw && last.blend == blend &&
            last.count + 4 <= largestStep && (last.textureCount == 1 || area <= pixelsWorthAStep) &&
            last.clip == _clips.back())
        {
            last.count += 4;
            last.area += area;
            return {vertices, std::uint8_t(known - last.textures.begin() + 1)};
        }
    }
    const std::size_t textures = texture ? 1 : 0;
    return {vertices, join(blend, _clips.back(), &texture, textures, first, 4, area)[textures]};
}

std::array<std::uint8_t, 4> Renderer::colour(std::uint32_t tint) const
{
    const State& state = _states.back();
    auto colour = premultiplied(tint, float(state.alpha));
    if (state.blend == blend::add) colour[3] = 0;
    return colour;
}

void Renderer::quad(const Texture* texture, const std::array<Corner, 4>& given)
{
    TextureData* const data = texture ? &texture->data() : nullptr;
    if (data && !data->visible()) return;
    const Texture::Source source = texture ? texture->source() : Texture::Source{};
    const std::array<Corner, 4> corners = source.overhangs ? within(source, given) : given;

    std::array<std::uint8_t, 2> repeats{};
    if (texture && texture->repeat())
        for (const Corner& corner : corners) {
            if (corner.u < 0 || corner.u > 1) repeats[0] = 1;
            if (corner.v < 0 || corner.v > 1) repeats[1] = 1;
        }

    const FloatMatrix toStage(_states.back().toStage);
    const auto across = toStage.turned(corners[1].x - corners[0].x, corners[1].y - corners[0].y);
    const auto down = toStage.turned(corners[3].x - corners[0].x, corners[3].y - corners[0].y);
    const auto [vertices, slot] = add(data, std::abs(across.x * down.y - across.y * down.x));
    for (int i = 0; i < 4; ++i) {
        const Corner& corner = corners[i];
        const auto place = toStage.turned(corner.x, corner.y);
        const bool sameTint = i > 0 && corner.tint == corners[i - 1].tint;
        vertices[i] = {place.x + toStage.tx,
                       place.y + toStage.ty,
                       source.left + corner.u * source.across,
                       source.top + corner.v * source.down,
                       source.limits,
                       sameTint ? vertices[i - 1].colour : colour(corner.tint),
                       slot,
                       repeats};
    }
}

void Renderer::rectangle(const Texture* texture, const Rect& area, std::uint32_t tint, const Rect& part)
{
    TextureData* const data = texture ? &texture->data() : nullptr;
    if (data && (data->repeat || texture->source().overhangs)) {
        const auto corner = [&](double x, double y, double u, double v) {
            return Corner{float(x), float(y), float(u), float(v), tint};
        };
        return quad(texture,
                    {corner(area.x, area.y, part.x, part.y), corner(area.right(), area.y, part.right(), part.y),
                     corner(area.right(), area.bottom(), part.right(), part.bottom()),
                     corner(area.x, area.bottom(), part.x, part.bottom())});
    }
    if (data && !data->visible()) return;
    const Texture::Source source = texture ? texture->source() : Texture::Source{};
    const FloatMatrix toStage(_states.back().toStage);
    const auto corner = toStage.turned(float(area.x), float(area.y));
    const auto across = toStage.turned(float(area.width), 0), down = toStage.turned(0, float(area.height));
    const float x = corner.x + toStage.tx, y = corner.y + toStage.ty;
    const float left = source.left + float(part.x) * source.across, right = left + float(part.width) * source.across;
    const float top = source.top + float(part.y) * source.down, bottom = top + float(part.height) * source.down;

    const auto [vertices, slot] = add(data, std::abs(across.x * down.y - across.y * down.x));
    const auto colour = this->colour(tint);
    vertices[0] = {x, y, left, top, source.limits, colour, slot};
    vertices[1] = {x + across.x, y + across.y, right, top, source.limits, colour, slot};
    vertices[2] = {x + across.x + down.x, y + across.y + down.y, right, bottom, source.limits, colour, slot};
    vertices[3] = {x + down.x, y + down.y, left, bottom, source.limits, colour, slot};
}

void Renderer::pushClip(const Rect& area)
{
    const Rect onStage = toStage().around({area.x, area.y, std::max(0.0, area.width), std::max(0.0, area.height)});
    _clips.push_back(_clips.back() ? _clips.back()->intersection(onStage) : onStage);
}

void Renderer::popClip()
{
    _clips.pop_back();
}

void Renderer::beginFilter()
{
    DrawList::Step step;
    step.action = DrawList::Action::beginFilter;
    _list.steps.push_back(step);
}

void Renderer::endFilter(const DisplacementFilter& filter, const Rect& area)
{
    const Matrix& m = toStage();
    DrawList::Step step;
    step.action = DrawList::Action::endFilter;
    step.clip = _clips.back();
    step.first = _list.vertices.size();
    step.count = 4;
    step.textureCount = 1;
    step.textures[0] = &filter.map->data();
    step.shift = turned(m, {filter.scaleX, filter.scaleY});
    _list.steps.push_back(step);
    for (const Point corner :
         {Point{area.x, area.y}, {area.right(), area.y}, {area.right(), area.bottom()}, {area.x, area.bottom()}})
    {
        const Point place = m * corner, onMap = corner - filter.offset;
        DrawList::Vertex& vertex = _list.vertices.emplace_back();
        vertex.x = float(place.x);
        vertex.y = float(place.y);
        vertex.u = float(onMap.x / filter.map->width());
        vertex.v = float(onMap.y / filter.map->height());
    }
}

Ref<Object> Renderer::record(const std::function<void()>& draw)
{
    Renderer own;
    own._states.back() = {toStage(), 1, _states.back().blend}; // texts and shapes are drawn for the screen's pixels
    std::swap(own, *this);
    draw();
    std::swap(own, *this);

    const auto recording = make<Recording>();
    recording->list = std::move(own._list);
    recording->fromStage = toStage().inverse();
    std::unordered_set<TextureData*> held;
    const auto hold = [&](TextureData* texture) {
        if (held.insert(texture).second) recording->textures.push_back(texture->shared_from_this());
    };
    for (const auto& step : recording->list.steps) std::for_each_n(step.textures.begin(), step.textureCount, hold);
    return recording;
}

void Renderer::replay(const Object& recording)
{
    const auto& kept = static_cast<const Recording&>(recording);
    const DrawList& list = kept.list;
    const Matrix toStage = _states.back().toStage * kept.fromStage;
    const int opacity = toByte(_states.back().alpha * 255);
    const auto& outer = _clips.back();
    for (DrawList::Step step : list.steps) {
        auto clip = outer;
        if (step.clip) {
            clip = toStage.around(*step.clip);
            if (outer) clip = clip->intersection(*outer);
        }
        const std::size_t first = step.first;
        Slots slots{};
        if (step.action == DrawList::Action::draw) {
            slots = join(fading(step.blend, opacity / 255.0), clip, step.textures.data(), step.textureCount,
                         _list.vertices.size(), step.count, step.area);
        }
        else {
            step.clip = clip;
            step.first = _list.vertices.size();
            step.shift = turned(toStage, step.shift);
            _list.steps.push_back(step);
        }
        for (std::size_t i = first; i < first + step.count; ++i) {
            DrawList::Vertex vertex = list.vertices[i];
            const Point place = toStage * Point{vertex.x, vertex.y};
            vertex.x = float(place.x);
            vertex.y = float(place.y);
            vertex.slot = slots[vertex.slot];
            if (opacity != 255)
                for (auto& part : vertex.colour) part = std::uint8_t((part * opacity + 127) / 255);
            _list.vertices.push_back(vertex);
        }
    }
}
