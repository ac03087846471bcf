#pragma once

#include <cstdint>

/// How a picture mixes with what is below it; pictures carry premultiplied alpha.
struct BlendMode {
    // clang-format off
    enum Factor : std::uint8_t {
        zero, one, sourceColour, oneMinusSourceColour, sourceAlpha, oneMinusSourceAlpha,
        destinationAlpha, oneMinusDestinationAlpha, destinationColour, oneMinusDestinationColour
    };
    // clang-format on
    Factor source = one;
    Factor destination = oneMinusSourceAlpha;
    bool operator==(const BlendMode&) const = default;
};

namespace blend {
inline constexpr BlendMode normal{BlendMode::one, BlendMode::oneMinusSourceAlpha};
inline constexpr BlendMode none{BlendMode::one, BlendMode::zero}; ///< for opaque pictures
inline constexpr BlendMode add{BlendMode::one, BlendMode::one};
inline constexpr BlendMode multiply{BlendMode::destinationColour, BlendMode::oneMinusSourceAlpha};
inline constexpr BlendMode screen{BlendMode::one, BlendMode::oneMinusSourceColour};
}
