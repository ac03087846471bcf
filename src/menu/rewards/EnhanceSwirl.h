#pragma once

#include "menu/rewards/Swirl.h"

/// Up to five cards whirl into a card, which flares up and gleams.
class EnhanceSwirl final : public Swirl {
public:
    /// The materials come by slot; an empty slot has none.
    EnhanceSwirl(Texture* card, const std::vector<Ref<Texture>>& materials);

private:
    void whirl();

    struct Material {
        Ref<Image> image;
        double place; ///< on the circle, in degrees
    };
    std::vector<Material> _materials;
};
