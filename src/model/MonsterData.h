#pragma once

#include <string>

/// A monster of a quest level's stage, as the server describes it.
struct MonsterData {
    std::string id; ///< its picture, monster/<id>.png
    double hp = 0;
    double defense = 0; ///< per cent of each hit that it absorbs
    std::string element;
    double height = 0;
    double shadow_pitch = 0;  ///< how high it floats
    int display = 1;          ///< 1 normal, 2 enlarged, 3 boss, 4 close-up
    int specialcondition = 0; ///< 1 raises the dead, 2 is guarded by the others, 3 both
    double attackTurn = 0;
    double attackValue = 0;
    std::string skillID;
    std::string skillTurn;
    int rewardCardID = 0; ///< 0 or less for none
    int rewardCoin = 0;
};
