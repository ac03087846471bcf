#pragma once

#include "base/Value.h"

#include <optional>

/// A card as a duel's rooms and a level's report tell of it.
struct DuelInfoData {
    int cid = 0; ///< its cardDataID
    int lv = 0;
    int slv = 0;

    /// Throws a DataError for a record with any other member.
    static DuelInfoData read(const Value& record);

    /// {"cid":1,"lv":5,"slv":1}
    Value record() const;
};

/// One side of a duel room.
struct DuelPlayerData {
    int level = 0;
    std::string name;
    std::string elememt;
    int cardLeaderID = 0; ///< 0 without a leader
    std::string fbuid;
    int fragment = 0;
    std::optional<DuelInfoData> partnerData;

    /// The signed-in player as they are now.
    static DuelPlayerData me();
};

/// A duel room as this player sees it, from its making to the battle.
class RoomData {
public:
    static constexpr auto PLAYER_AS_OWNER = "owner";
    static constexpr auto PLAYER_AS_JOINER = "joiner";
    static constexpr auto RANDOM_BATTLE = "randombattle";
    static constexpr auto FRIEND_BATTLE = "friendbattle";

    RoomData() = default;

    /// A room in which the signed-in player waits at this place.
    RoomData(std::string place, std::string battleType, std::string password = {});

    /// Puts the opponent on the other side.
    void addOpponent(DuelPlayerData opponent);

    const std::string& room_state() const { return _state; } ///< the player's own place
    const std::string& battleType() const { return _battleType; }
    const std::string& password() const { return _password; }
    const std::optional<DuelPlayerData>& owner() const { return _owner; }
    const std::optional<DuelPlayerData>& joiner() const { return _joiner; }

    int roomID = 0;

private:
    std::string _state;
    std::string _battleType;
    std::string _password;
    std::optional<DuelPlayerData> _owner;
    std::optional<DuelPlayerData> _joiner;
};
