#pragma once

/// The formulas by which cards and players grow. The game shows with them what the server then settles, so both are
/// built from them. Any level is allowed; what no int can hold becomes the nearest it can.
namespace GameCalculations {

/// EXP that a card needs from this level to the next.
int getEXPRequiredForNextLevel(int currentLevel);

/// EXP that a card needs from level 1 up to this level.
int getAccomExp(int level);

/// EXP that a player needs from this level to the next.
int getPlayerEXPRequiredForNextLevel(int currentLevel);

/// Turns that an active skill charges, from the turns at skill level 1.
int getActiveSkillRoundBySkillLevel(int skillLevel, int maxSkillRound);

/// EXP that a material card of this level gives.
int getEnchantEXPGainByCardLevel(int currentLevel);

/// Coins to enhance a card of this level, for each material.
int getEnchantCostByCardLevel(int currentLevel);

/// Coins that a card of this level sells for.
int getSellPriceByCardLevel(int currentLevel);

/// Coins to evolve a card of so many stars.
int getEvolveCardCostByStarLevel(int currentStarLevel);

/// The most energy that a player of this level fills up to.
int getPlayerEnergyByLevel(int currentLevel);

/// The most that the cards of a player's troop may cost together.
int getPlayerCostByLevel(int currentLevel);
}
