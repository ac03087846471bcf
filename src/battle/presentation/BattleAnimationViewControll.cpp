#include "battle/presentation/BattleAnimationViewControll.h"

BattleAnimationViewControll::BattleAnimationViewControll() {}
void BattleAnimationViewControll::playWinAnimation(std::string_view type, Done onComplete) {}
void BattleAnimationViewControll::playLoseAnimation(std::string_view type, Callback<bool> useLifeBottle) {}
void BattleAnimationViewControll::playBuffAnimation(std::string_view curseType, std::string_view curseStatus,
                                                    Done onComplete)
{
}
