#pragma once

#include "base/Object.h"
#include "display/DrawList.h"

#include <functional>

class DisplacementFilter;
class Texture;

/// A corner of a picture: its place in local coordinates, its place in the texture (0 to 1), and a tint.
struct Corner {
    float x, y;
    float u, v;
    std::uint32_t tint = 0xFFFFFFFF; ///< 0xAARRGGBB, not premultiplied
};

/// Turns the display tree into a list of steps for the GPU. Neighbours that share blend mode and clip go out in one
/// step, also with different textures, unless they are so large that choosing among the textures for each of their
/// pixels would cost more than a step of their own.
class Renderer {
public:
    /// Steps into a node: its place, opacity and blend mode hold until leave().
    void enter(const Matrix& toParent, double alpha, const std::optional<BlendMode>& mode)
    {
        const State& outer = _states.back();
        _states.push_back({outer.toStage * toParent, outer.alpha * alpha, mode.value_or(outer.blend)});
    }
    void leave() { _states.pop_back(); }

    /// The present way from local coordinates to the stage, and the opacity handed down so far.
    const Matrix& toStage() const { return _states.back().toStage; }
    double alpha() const { return _states.back().alpha; }

    /// Draws a four-cornered picture; corners go around. Without a texture it is plain colour.
    void quad(const Texture* texture, const std::array<Corner, 4>& corners);

    /// Draws an upright picture: all of its texture, or the part that is given in 0 to 1.
    void rectangle(const Texture* texture, const Rect& area, std::uint32_t tint = 0xFFFFFFFF,
                   const Rect& part = {0, 0, 1, 1});

    /// Limits drawing to a rectangle in local coordinates, within the limits that hold already.
    void pushClip(const Rect& area);
    void popClip();

    /// The limits that hold now, on the stage.
    const std::optional<Rect>& clip() const { return _clips.back(); }

    /// Collects what is drawn until endFilter(), which shows it within the area, shifted by the filter.
    void beginFilter();
    void endFilter(const DisplacementFilter& filter, const Rect& area);

    /// Keeps what the function draws instead of showing it; replay() shows it, as often as wanted, at the place and
    /// with the opacity of the moment.
    Ref<Object> record(const std::function<void()>& draw);
    void replay(const Object& recording);

    /// What was drawn so far. clear() begins a new frame.
    const DrawList& list() const { return _list; }
    void clear();

private:
    struct State {
        Matrix toStage;
        double alpha = 1;
        BlendMode blend = blend::normal;
    };
    using Slots = std::array<std::uint8_t, DrawList::slots + 1>;

    /// Puts vertices into the last step or a new one. The slots tell where the step has each texture, from 1.
    Slots join(BlendMode blend, const std::optional<Rect>& clip, TextureData* const* textures, std::size_t textureCount,
               std::size_t first, std::size_t count, float area);

    /// The corners of a new picture, still to be written, and its texture's slot.
    struct Place {
        DrawList::Vertex* vertices;
        std::uint8_t slot;
    };
    Place add(TextureData* texture, float area);
    std::array<std::uint8_t, 4> colour(std::uint32_t tint) const;

    DrawList _list;
    std::vector<State> _states{State{}};
    std::vector<std::optional<Rect>> _clips{std::nullopt};
};
