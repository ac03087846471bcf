#pragma once

#include "api/WallPost.h"
#include "model/UserData.h"

/// Invites to the game with the player's id, which brings both a reward.
class FBShareIDAPI : public WallPost {
public:
    FBShareIDAPI() :
        WallPost(UserData::getInstance()->name() + " เชิญคุณเล่น Ardent Tide ใส่ ID:" + UserData::getInstance()->id() +
                 " เพื่อรับรางวัลสุดพิเศษ!")
    {
    }
};
