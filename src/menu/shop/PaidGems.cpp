#include "menu/shop/PaidGems.h"

#include "menu/rewards/AnimationCall.h"
#include "model/UserData.h"

void receivePaidGems(int gems, Callback<> onComplete)
{
    UserData& player = *UserData::getInstance();
    player.gems(player.gems() + gems);
    AnimationCall::getInstance()->playAnimation(AnimationCall::GETITEM, "gem", {"gem"}, {gems}, std::move(onComplete));
}
