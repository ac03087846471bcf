#pragma once

#include "display/Container.h"
#include "display/DisplacementFilter.h"

class MainGameViewController;

/// The climate of a level: clouds, rain, fog, heat around the monsters.
class BattleEffectManager : public Object {
public:
    /// Queues the pictures of the level's climate.
    explicit BattleEffectManager(MainGameViewController& battle);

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
};
