#pragma once

#include <array>
#include <string>
#include <string_view>

/// Names the six packs of gems at the platform's store.
class InAppProductId {
public:
    /// Takes over the ids of an edition on this device. One that has none of its own leaves them as they are.
    static void setupProductId(std::string_view server_zone);

    static inline std::string BUY_1_GEM = "buy_1_gem";
    static inline std::string BUY_5_GEM = "buy_5_gem";
    static inline std::string BUY_10_GEM = "buy_10_gem";
    static inline std::string BUY_20_GEM = "buy_20_gem";
    static inline std::string BUY_50_GEM = "buy_50_gem";
    static inline std::string BUY_100_GEM = "buy_100_gem";

    /// All of them, the smallest pack first.
    static std::array<std::string*, 6> all()
    {
        return {&BUY_1_GEM, &BUY_5_GEM, &BUY_10_GEM, &BUY_20_GEM, &BUY_50_GEM, &BUY_100_GEM};
    }
};
