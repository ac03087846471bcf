#pragma once

#include "model/BattleDeck.h"

/// The opponent's side of a duel, filled by the waiting room.
class GameDualData {
public:
    static inline std::string fbuid;
    static inline std::string name;
    static inline BattleDeck opponentBattleDeck;
    static inline int roomDataID = 0;
    static inline bool isFirstPlay = false; ///< the player moves first
    static inline std::string opponentElement;
};
