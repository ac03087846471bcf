#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// The duel round that is on, and what it brings.
struct DuelRewardData {
    std::string timediff; ///< time left, 05:03:09
    int hour = 0;
    int min = 0;
    int second = 0;
    int duel_round = 0;
    int world_rank = 0;
    int card_1_id = 0; ///< the cards to win, 0 for none
    int card_2_id = 0;
    int card_3_id = 0;
    int duel_energy = 0; ///< what a duel costs
};

class DuelRewardAPI : public BaseCheckXTokenJSONAPI {
public:
    DuelRewardAPI() : BaseCheckXTokenJSONAPI("api/duel/prizestatus") {}

    DuelRewardData duelRewardData;

protected:
    void successHandler(const Value& data) override;
};
