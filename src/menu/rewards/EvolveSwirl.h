#pragma once

#include "menu/rewards/Swirl.h"

/// Cards whirl into a card, which whitens and is wiped clean as another one.
class EvolveSwirl final : public Swirl {
public:
    /// The pictures of the two cards end with the scene. The materials may be up to five.
    EvolveSwirl(Ref<Texture> card, Ref<Texture> result, const std::vector<Ref<Texture>>& materials, double frameHeight);

    void destroy() override;

private:
    void whirl();
    void reveal(Node& card, Node& result);

    struct Material {
        Ref<Image> image;
        double place; ///< on the circle, in degrees
        double start; ///< the angle at which it leaves its row
        bool follows = false;
    };
    std::vector<Material> _materials;
    const Ref<Texture> _card, _result;
    bool _closesIn = false;
};
