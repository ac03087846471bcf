#pragma once

#include <cstdint>

/// A number that lies in memory with an offset: whoever searches it for the value on screen finds nothing.
template <std::int32_t Offset>
class Masked {
public:
    constexpr Masked(std::int32_t value = 0) : _held(value + Offset) {}
    constexpr std::int32_t operator()() const { return _held - Offset; }

private:
    std::int32_t _held;
};
