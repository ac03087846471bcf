#pragma once

#include "display/BlendMode.h"
#include "display/Geometry.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

class TextureData;

/// What the GPU is told to draw: corners of pictures, in steps that each go out in one call.
struct DrawList {
    static constexpr std::size_t slots = 8; ///< textures that one step can mix

    struct Vertex {
        float x, y;
        float u, v;                          ///< 0 to 1 over the whole texture
        std::array<std::uint16_t, 4> limits; ///< the part of the texture that may be read, 0 to 65535
        std::array<std::uint8_t, 4> colour;  ///< premultiplied
        std::uint8_t slot;                   ///< 0 is plain colour, 1 the step's first texture
        std::array<std::uint8_t, 2> repeats; ///< 1 ignores the limits, across and down
        std::uint8_t unused = 0;
        bool operator==(const Vertex&) const = default;
    };

    /// What is drawn between beginFilter and endFilter is shown by the latter, shifted by its texture, the map.
    enum class Action : std::uint8_t { draw, beginFilter, endFilter };

    struct Step {
        Action action = Action::draw;
        BlendMode blend;
        std::optional<Rect> clip;
        std::uint32_t first = 0; ///< vertices
        std::uint32_t count = 0;
        float area = 0; ///< pixels to paint, roughly
        std::uint8_t textureCount = 0;
        std::array<TextureData*, slots> textures{};
        Point shift; ///< endFilter: from where no red of the map fetches a pixel to where full red does
        bool operator==(const Step&) const = default;
    };

    std::vector<Vertex> vertices;
    std::vector<Step> steps;
    bool operator==(const DrawList&) const = default;
};
