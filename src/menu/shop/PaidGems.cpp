#include "menu/shop/PaidGems.h"

#include "menu/rewards/AnimationCall.h"

void celebrateGems(int gems, Callback<> onComplete)
{
    AnimationCall::getInstance()->playGetItemAnimation("gem", AnimationCall::GEM, gems, std::move(onComplete));
}
