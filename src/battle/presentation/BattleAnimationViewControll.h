#pragma once

#include "battle/Done.h"
#include "display/Container.h"

#include <string_view>

/// The scenes that cover the battle for a moment: victory, defeat, and the sign of a buff or curse.
class BattleAnimationViewControll : public Object {
public:
    BattleAnimationViewControll();

    const Ref<Container> view = make<Container>();

    /// The kinds are words of GameAnimateTypeEnum.
    void playWinAnimation(std::string_view type, Done onComplete);
    void playLoseAnimation(std::string_view type, Callback<bool> useLifeBottle);

    /// Equal requests join the scene that is on. Each is answered once.
    void playBuffAnimation(std::string_view curseType, std::string_view curseStatus, Done onComplete);
};
