#include "menu/rewards/EnhanceCelebration.h"

#include "menu/rewards/AnimationCall.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

EnhanceCelebration::EnhanceCelebration(std::string_view result) : Celebration(5.1s)
{
    GameSoundManager::getInstance().playEnhanceSpecialSound();
    const auto seal = add(Bigasset::bigcircle_star);
    seal->width(385);
    seal->height(351);
    seal->y(30);
    tween(seal, 1s).to(prop::y, 0).to(prop::alpha, 1).ease(ease::quartOut);

    addRays(1s, {2.58, 2.94, 0.4, 0.8s, ease::quadOut, 1200, 20s, ease::quadOut},
            {3.096, 3.528, 0.6, 0.8s, ease::quadOut, -2400, 20s, ease::quadOut});
    addSparks(*this, 1s);
    const auto title = add(result == AnimationCall::CARD_150         ? Bigasset::title_150
                           : result == AnimationCall::CARD_LEVEL_MAX ? Bigasset::title_levelmax
                           : result == AnimationCall::CARD_SKILL_MAX ? Bigasset::title_skillmax
                                                                     : Bigasset::title_skillup,
                           0.5);
    tween(title, 1.4s).delay(1s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::quintOut);

    tween(this, 0.7s).delay(4.4s).to(prop::scale, 0.4).to(prop::alpha, 0).ease(ease::quintIn);
}
