#pragma once

#include "display/BlendMode.h"
#include "display/Geometry.h"

#include <array>
#include <cstdint>
#include <optional>

class Texture;

/// A corner of a picture: its place in local coordinates, its place in the texture (0 to 1), and a tint.
struct Corner {
    float x, y;
    float u, v;
    std::uint32_t tint = 0xFFFFFFFF; ///< 0xAARRGGBB, not premultiplied
};

/// Draws the display tree. Neighbours that share texture and blend mode go out in one call.
class Renderer {
public:
    virtual ~Renderer() = default;

    /// Steps into a node: its place, opacity and blend mode hold until leave().
    virtual void enter(const Matrix& toParent, double alpha, const std::optional<BlendMode>& mode) = 0;
    virtual void leave() = 0;

    /// The present way from local coordinates to the stage, and the opacity handed down so far.
    virtual const Matrix& toStage() const = 0;
    virtual double alpha() const = 0;

    /// Draws a four-cornered picture; corners go around. Without a texture it is plain colour.
    virtual void quad(const Texture* texture, const std::array<Corner, 4>& corners) = 0;

    /// Limits drawing to a rectangle in local coordinates, within the limits that hold already.
    virtual void pushClip(const Rect& area) = 0;
    virtual void popClip() = 0;
};
