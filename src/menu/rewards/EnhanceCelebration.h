#pragma once

#include "menu/rewards/Celebration.h"

/// Something special that came of enhancing a card.
class EnhanceCelebration final : public Celebration {
public:
    /// The result is one of AnimationCall's four.
    explicit EnhanceCelebration(std::string_view result);
};
