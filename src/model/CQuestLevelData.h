#pragma once

#include <string>

/// What a player is told of a quest level before it starts. Its battle comes from the game server.
struct CQuestLevelData {
    std::string name;
    int questID = 0;
    int backgroundID = 0; ///< its scene, map/cropscene/crop_scene_<id>.jpg
    int hardLevel = 0;
    int energy = 0;
    int numfight = 0;
    bool isnew = true; ///< not cleared yet
    bool survival = false;
    bool gem_fire = true; ///< which gems fall on its board
    bool gem_water = true;
    bool gem_forest = true;
    bool gem_dark = true;
    bool gem_light = true;
    bool gem_heart = true;
    int card1 = 0; ///< cards that it can drop, 0 for none
    int card2 = 0;
    int card3 = 0;
};
