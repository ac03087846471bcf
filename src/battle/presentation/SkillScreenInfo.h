#pragma once

#include <optional>
#include <string>

/// What the splash of a skill shows.
struct SkillScreenData {
    std::string Name;
    int SkillID = 0;
    int SkillType = 0;
};

/// A card of the deck that has at least one skill.
struct SkillScreenInfo {
    int monsterID = 0;  ///< its picture
    int userCardID = 0; ///< its deck slot
    std::string element;
    std::optional<SkillScreenData> active, passive, leader;
};
