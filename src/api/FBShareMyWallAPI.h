#pragma once

#include "api/WallPost.h"

/// Invites to the game.
class FBShareMyWallAPI : public WallPost {
public:
    FBShareMyWallAPI() : WallPost("มาร่วมเข้าสู่ Ardent Tide กับเรา") {}
};
