#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Asks how a duel stands, or posts a turn and learns the same. A poll may be loaded again and again; what a reply
/// leaves out keeps its value.
class DuelTurnAPI : public BaseCheckXTokenJSONAPI {
public:
    /// An action "post" carries the turn's package, and "win", "lose" or "norm" for how it ended.
    DuelTurnAPI(int duelid, const std::string& action, bool skipinfo, int startturn, const std::string& data = {},
                const std::string& turn_status = "norm");

    std::string status; ///< "wait", "start", "end", or "discon" when the opponent has left
    bool myturn = false;
    Value turn;       ///< the turns so far, the latest first
    Value attackData; ///< the latest turn, or none
    Value myinfo;
    Value opponentinfo; ///< name, level, element, fbu_id, hero_star
    Value opponentcard; ///< the opponent's troop: card_data_id, level, skill_level, sequence
    Value duelInfo;     ///< a_friend_data and b_friend_data, each a JSON text
    bool duel_result_win = false;
    std::string description; ///< why the opponent has left

protected:
    void successHandler(const Value& data) override;

    /// Every failure reaches the duel, which ends by it.
    void errorHandler(const std::string& description, int code) override { error({description, code}); }
};
