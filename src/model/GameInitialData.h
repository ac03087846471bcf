#pragma once

#include "model/BattleDeck.h"
#include "model/FriendData.h"
#include "model/LevelData.h"

#include <memory>
#include <optional>

/// What a battle starts from, filled by the screen that starts it, and the figures that it collects for its report.
class GameInitialData {
public:
    static inline BattleDeck battleDeck;
    static inline std::shared_ptr<const LevelData> levelData; ///< none in a duel
    static inline int most_combo = 0;
    static inline int most_attack = 0;
    static inline int most_heal = 0;
    static inline int play_turn = 0;
    static inline bool wasLost = false; ///< the quest that has just ended

    /// The companion, when the player may still become friends with them.
    static inline std::optional<FriendData> newFriendData;

    static inline int lastEpisodeID = 0; ///< last open on the world map; 0 for the whole map
    static inline int lastSeriesID = 0;

    static inline bool show_skill_fullscreen = true; ///< the splash of a card's skill
    static inline bool show_monster_skill_animation = true;

    static inline std::string fbuid; ///< the player, for a duel
    static inline std::string name;

    /// The deck as the level's report tells it; empty until the level is cleared.
    static inline std::vector<std::string> summarycard_list;

    /// Forgets the figures, the companion and where the map stood, as a logout does.
    static void reset();
};
