#pragma once

#include "model/CardData.h"

/// The rules by which a card grows when others are fed to it. A page shows with them what the server then does.
namespace CardGrowth {
inline constexpr std::size_t mostMaterials = 5;
inline constexpr int highestSkillLevel = 10;

/// How far a card has come.
struct Progress {
    int level = 1;
    int exp = 0; ///< gathered towards the next level
    bool operator==(const Progress&) const = default;
};

/// Adds experience up to the highest level of the card's kind, where its bar stays full.
Progress grow(const CardData& card, Progress from, int exp);

/// How many skill levels a material is sure to bring.
int sureSkillLevels(const CardData& card, const CardData& material);
}
