#include "display/Renderer.h"

#include "display/DisplacementFilter.h"
#include "display/TextureData.h"

#include <unordered_set>

namespace {
constexpr std::size_t largestStep = 65536; // vertices that 16-bit indices reach

struct Recording : Object {
    DrawList list;
    std::vector<std::shared_ptr<TextureData>> textures;
    Matrix fromStage; ///< back to the coordinates in which it was drawn
};

std::uint8_t toByte(double value)
{
    return static_cast<std::uint8_t>(std::clamp(value, 0.0, 255.0) + 0.5);
}

std::uint16_t toLimit(double value)
{
    return static_cast<std::uint16_t>(std::clamp(value, 0.0, 1.0) * 65535 + 0.5);
}

std::array<std::uint8_t, 4> premultiplied(std::uint32_t tint, double alpha)
{
    const double opacity = (tint >> 24) / 255.0 * alpha;
    return {toByte((tint >> 16 & 255) * opacity), toByte((tint >> 8 & 255) * opacity), toByte((tint & 255) * opacity),
            toByte(255 * opacity)};
}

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

void cutEdge(Corner& a, Corner& b, float Corner::*axis, float low, float high)
{
    cut(a, b, axis, low, high);
    cut(b, a, axis, low, high);
}
}

void Renderer::clear()
{
    _list.vertices.clear();
    _list.steps.clear();
    _states.assign(1, State{});
    _clips.assign(1, std::nullopt);
}

void Renderer::enter(const Matrix& toParent, double alpha, const std::optional<BlendMode>& mode)
{
    const State& outer = _states.back();
    _states.push_back({outer.toStage * toParent, outer.alpha * alpha, mode.value_or(outer.blend)});
}

Renderer::Slots Renderer::join(BlendMode blend, const std::optional<Rect>& clip, TextureData* const* textures,
                               std::size_t textureCount, std::size_t vertexCount)
{
    Slots slots{};
    const auto place = [&](DrawList::Step& step) {
        for (std::size_t i = 0; i < textureCount; ++i) {
            std::uint8_t slot = 0;
            while (slot < step.textureCount && step.textures[slot] != textures[i]) ++slot;
            if (slot == DrawList::slots) return false;
            if (slot == step.textureCount) step.textures[step.textureCount++] = textures[i];
            slots[i + 1] = slot + 1;
        }
        step.count += vertexCount;
        return true;
    };
    if (!_list.steps.empty()) {
        auto& last = _list.steps.back();
        if (last.action == DrawList::Action::draw && last.blend == blend && last.clip == clip &&
            last.count + vertexCount <= largestStep && place(last))
            return slots;
    }
    DrawList::Step step;
    step.blend = blend;
    step.clip = clip;
    step.first = _list.vertices.size();
    place(step);
    _list.steps.push_back(step);
    return slots;
}

void Renderer::quad(const Texture* texture, const std::array<Corner, 4>& given)
{
    TextureData* data = texture ? &texture->data() : nullptr;
    if (data && (data->disposed || data->width == 0 || data->height == 0)) return;

    std::array<Corner, 4> corners = given;
    std::array<std::uint16_t, 4> limits{};
    std::array<std::uint8_t, 2> repeats{};
    if (texture) {
        // Half a texel inside, so that no neighbour in the atlas shines through.
        const Point low = texture->coordinates(0, 0), high = texture->coordinates(1, 1);
        const double texelX = 0.5 / data->width, texelY = 0.5 / data->height;
        limits = {toLimit(low.x + texelX), toLimit(low.y + texelY), toLimit(high.x - texelX), toLimit(high.y - texelY)};
        if (low.x < 0 || low.y < 0 || high.x > 1 || high.y > 1) {
            const auto inside = [](double value, double from, double to) {
                return float((value - from) / (to - from));
            };
            for (const auto& [a, b] : {std::pair{0, 1}, {3, 2}})
                cutEdge(corners[a], corners[b], &Corner::u, inside(0, low.x, high.x), inside(1, low.x, high.x));
            for (const auto& [a, b] : {std::pair{0, 3}, {1, 2}})
                cutEdge(corners[a], corners[b], &Corner::v, inside(0, low.y, high.y), inside(1, low.y, high.y));
        }
        if (texture->repeat())
            for (const Corner& corner : corners) {
                if (corner.u < 0 || corner.u > 1) repeats[0] = 1;
                if (corner.v < 0 || corner.v > 1) repeats[1] = 1;
            }
    }

    // Light that is added needs no step of its own: it is a picture that covers nothing.
    const State& state = _states.back();
    const bool adds = state.blend == blend::add;
    const Slots slots = join(adds ? blend::normal : state.blend, _clips.back(), &data, data ? 1 : 0, 4);
    std::array<std::uint8_t, 4> colour{};
    for (std::size_t i = 0; i < 4; ++i) {
        const Corner& corner = corners[i];
        if (i == 0 || corner.tint != corners[i - 1].tint) {
            colour = premultiplied(corner.tint, state.alpha);
            if (adds) colour[3] = 0;
        }
        const Point place = state.toStage * Point{corner.x, corner.y};
        const Point source = texture ? texture->coordinates(corner.u, corner.v) : Point{};
        _list.vertices.push_back({float(place.x), float(place.y), float(source.x), float(source.y), limits, colour,
                                  data ? slots[1] : std::uint8_t(0), repeats, 0});
    }
}

void Renderer::rectangle(const Texture* texture, const Rect& area, std::uint32_t tint, const Rect& part)
{
    const auto corner = [&](double x, double y, double u, double v) {
        return Corner{float(x), float(y), float(u), float(v), tint};
    };
    quad(texture, {corner(area.x, area.y, part.x, part.y), corner(area.right(), area.y, part.right(), part.y),
                   corner(area.right(), area.bottom(), part.right(), part.bottom()),
                   corner(area.x, area.bottom(), part.x, part.bottom())});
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
        _list.vertices.push_back({float(place.x), float(place.y), float(onMap.x / filter.map->width()),
                                  float(onMap.y / filter.map->height())});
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
            slots = join(step.blend, clip, step.textures.data(), step.textureCount, step.count);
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
