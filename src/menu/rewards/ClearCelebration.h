#pragma once

#include "menu/rewards/Celebration.h"

/// A victory: two swords cross, a title rises, and a bar lists the rewards.
class ClearCelebration final : public Celebration {
public:
    /// The type is AnimationCall's SERIES_CLEAR, EPISODE_CLEAR or LEVEL_UP; the kinds are those of its items.
    ClearCelebration(std::string_view type, const std::vector<std::string>& kinds, const std::vector<int>& amounts);

private:
    void addSwords();
    void addSign(std::string_view type);
};
