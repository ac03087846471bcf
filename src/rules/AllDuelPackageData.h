#pragma once

#include "base/Value.h"
#include "rules/ElementComboData.h"
#include "rules/Puzzle.h"

#include <optional>

/// How far the skills of a troop's cards are charged, by deck slot; -1 and false where there is no skill.
struct SkillCounters {
    std::vector<int> activeSkillRoundAllCards;
    std::vector<bool> isReadyAllCards;
};

/// A blow at the receiver, with the lives that it left.
struct AttackDuelOpponentPackageData {
    int fromCardIndex = 0; ///< the sender's deck slot
    std::string myElement;
    int attack = 0;     ///< what it did after all defences
    int reflex = 0;     ///< what came back
    int opponentHP = 0; ///< the receiver's
    int selfHP = 0;
};

/// The use of a card's active skill.
struct ActiveSkillDuelPackageData {
    int fromCardIndex = 0;
    int activeSkillType = 0;
    int activeSkillID = 0;
    int power = 0;    ///< for an attack what it did, otherwise the skill's
    int playerHP = 0; ///< the sender's
    int opponentHP = 0;
    bool isCopySkill = false; ///< the card has used another's skill
    SkillCounters counters;
};

/// A side at the end of a turn.
struct PlayerStampPackageDatas {
    int hp = 0;
    std::vector<int> buffTurn; ///< rounds that each card's buff still runs
    SkillCounters counters;
};

/// A whole turn of a duel, as one player's game tells it to the other's. Lives are the sender's results; the receiver
/// shows them and works nothing out anew.
struct AllDuelPackageData {
    /// Skills that a player may use in one turn. The other player has to watch them all.
    static constexpr std::size_t MOST_SKILLS = 16;

    int combo = 0;
    std::optional<ElementComboData> heartComboData;
    int hpAfterPassiveLostLife = -1; ///< the receiver's; -1 for none lost
    int hpAfterPassiveHeal = -1;     ///< the sender's; -1 for none healed
    std::optional<Puzzle> puzzleDiamondList;
    std::vector<std::optional<ElementComboData>> cardComboDatas; ///< by deck slot; empty when nothing hit
    std::vector<AttackDuelOpponentPackageData> attackDuelOpponentDatas;
    PlayerStampPackageDatas updatePlayerData;
    PlayerStampPackageDatas updateOpponentData;
    std::vector<ActiveSkillDuelPackageData> activeSkillDuelPackageDatas;

    void reset() { *this = {}; }

    /// How it travels: enciphered, in hexadecimal text. Reading throws a DataError for anything else.
    std::string toText() const;
    static AllDuelPackageData read(std::string_view text);
};
