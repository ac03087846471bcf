#include "menu/shop/PaidGems.h"

#include "menu/rewards/AnimationCall.h"
#include "model/UserData.h"

void celebrateGems(int gems, Callback<> onComplete)
{
    AnimationCall::getInstance()->playGetItemAnimation("gem", AnimationCall::GEM, gems, std::move(onComplete));
}

void receivePaidGems(int gems, Callback<> onComplete)
{
    UserData& player = *UserData::getInstance();
    player.gems(player.gems() + gems);
    celebrateGems(gems, std::move(onComplete));
}
