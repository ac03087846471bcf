#pragma once

#include "model/Growth.h"
#include "model/Skill.h"

#include <vector>

/// One material of an evolution.
struct EvolveRequirement {
    int cardid;
    int quantity;

    bool operator==(const EvolveRequirement&) const = default;
};

/// Everything that the game knows about a card, whoever owns it.
struct CardData {
    std::string name;
    int monsterID = 0; ///< its battle picture, monster/<id>.png
    int cardDataID = 0;
    std::string cardNO;
    Masked<7'031> cost;
    std::string details;
    std::string alias;
    std::string species;
    std::string element; ///< one of the five words of Elements
    int star = 0;
    std::string sex;
    Masked<5'417> maxLevel;
    std::vector<int> parentCardIDs; ///< the other cards of its evolution line
    bool evolveAble = false;
    std::vector<EvolveRequirement> evolveRequirements;
    int evolveResultCardID = 0;
    const ActiveSkill* activeSkill = nullptr;
    Masked<3'109> activeSkillRound; ///< turns to charge at skill level 1
    Masked<8'623> activeSkillExtra; ///< combos that ready the skill at once; 0 for none
    const PassiveSkill* passiveSkill = nullptr;
    const PassiveSkill* leaderPassiveSkill = nullptr; ///< counts in the first and the last deck slot
    Masked<61'553> baseATK;
    Masked<47'287> baseHP;
    Masked<92'849> baseRCR;
    Growth grownATK;
    Growth grownHP;
    Growth grownRCR;
    bool sellAutoValue = true; ///< sells for sellFixValue instead of the price by level
    int sellFixValue = 0;
    bool enchantAutoValue = true; ///< gives enchantFixValue EXP as material instead of the EXP by level
    int enchantFixValue = 0;

    /// What a card of this kind and level sells for, and the EXP that it gives as material.
    int sellPrice(int level) const;
    int enchantEXP(int level) const;

    /// Picture paths below the game server's picture folder.
    std::string imageSmallURI() const;
    std::string imageMediumURI() const;
    std::string imageLargeURI() const;
};
