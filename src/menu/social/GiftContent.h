#pragma once

#include "display/Image.h"
#include "model/GiftData.h"

/// What is in a gift, as its card and its celebration show it.
struct GiftContent {
    explicit GiftContent(const GiftData& gift);

    /// The panel on which the player sees what came out.
    Ref<Container> panel(const GiftData& gift) const;

    Ref<Texture> picture;
    std::string description;
    std::string animateType; ///< the kind of item for AnimationCall; for a card its id
    std::string giftText;
    int value = -1; ///< -1 for experience, which isn't counted
    bool isExp = false;
    bool isCard = false;
};
