#pragma once

#include "display/Container.h"

/// A red bar that lists rewards, each with a small picture. Its origin is the middle of its upper edge.
class RewardStrip final : public Container {
public:
    /// The kinds are those of AnimationCall.
    RewardStrip(const std::vector<std::string>& kinds, const std::vector<int>& amounts);

private:
    static Ref<Container> group(const std::string& kind, const std::string& text);
};
