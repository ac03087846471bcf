#pragma once

#include "base/Value.h"
#include "model/BattleDeck.h"
#include "model/BattleState.h"
#include "model/FriendData.h"
#include "model/LevelData.h"

#include <optional>

/// What a quest battle started from.
struct BattleStart {
    BattleDeck battleDeck;
    LevelData levelData;
    std::optional<FriendData> newFriendData;
};

/// The figures that a battle collects for its report.
struct BattleFigures {
    int most_combo = 0;
    int most_attack = 0;
    int most_heal = 0;
    int play_turn = 0;
};

/// A quest battle as the resume store keeps it: three records, of which the last two change as it goes on.
struct BattleSnapshot {
    BattleStart start;
    BattleFigures figures;
    BattleState state;

    /// Puts the records together. Throws a DataError unless everything is there and fits together.
    static BattleSnapshot read(const Value& gameinitdata, const Value& gameObject, const Value& monsterObject);
};

Value toValue(const BattleStart& start);
Value toValue(const BattleFigures& figures, const BattleState& state);

/// The monsters alone.
Value toValue(const std::map<int, MonsterState>& monsters);
