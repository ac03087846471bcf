#pragma once

#include "menu/rewards/Celebration.h"

/// Something for the player: its picture on a golden seal, and a bar that says what it is.
class GiftCelebration final : public Celebration {
public:
    GiftCelebration(Ref<Texture> picture, const std::string& text);
};
