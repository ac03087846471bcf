#pragma once

#include "battle/MainGameViewController.h"
#include "display/DisplacementFilter.h"
#include "display/Image.h"

/// The climate of a level: clouds, rain, fog, heat around the monsters. It runs on a clock of its own.
class BattleEffectManager : public Object {
public:
    /// Queues the pictures of a climate, 1 to 12; any other number is fair weather.
    BattleEffectManager(BattleAssets& assets, int climate);
    void destroy() override;

    /// Once the pictures are there.
    void BuildEffect();
    void advanceTime(double seconds);

    /// From back to front; the monsters stand between the second and the third.
    const Ref<Container> Root_effect_back1 = make<Container>();
    const Ref<Container> Root_effect_back2 = make<Container>();
    const Ref<Container> Root_effect_front1 = make<Container>();
    const Ref<Container> Root_effect_front2 = make<Container>();
    const Ref<Container> Root_effect_front3 = make<Container>();
    Ref<DisplacementFilter> DisplaceFilter; ///< for the scene and the monsters; often none

    /// What climates are made of. The gallery's page "Weather" shows each, also those that no climate has yet.
    enum Effect {
        NONE,
        TINT_DARK,
        TINT_POISON,
        TINT_HOT,
        TINT_ICE,
        TINT_DIRT,
        TINT_YELLOW_LIGHT,
        TINT_UNDER_WATER,
        CLOUD,
        FOG,
        BUBBLE,
        RAIN,
        FLOOR_SPOTLIGHT,
        SAND_STORM,
        POISON_CLOUD,
        VIOLET_CLOUD,
        HEAT_EFFECT,
        UNDERWATER_EFFECT,
    };

    /// In place of a climate: one for each layer, from back to front, and one that makes the air shimmer.
    BattleEffectManager(BattleAssets& assets, const std::array<Effect, 6>& effects);

private:
    void build(Effect effect, Container& layer);
    void tint(Container& layer, std::uint32_t colour);
    void cloud(Container& layer);
    void smoke(Container& layer, Effect effect);
    void bubbles(Container& layer);
    void rain(Container& layer);
    void floorLight(Container& layer);
    void scroll(Image& image, double du, double dv);

    BattleAssets& _assets;
    std::array<Effect, 6> _effects{};
    AnimationClock _clock;
    double _deltaTime = 0;
};
