#pragma once

#include "api/RankingAPI.h"

/// Lists the best duellists of all times.
class WorldRankkingAPI : public RankingAPI {
public:
    WorldRankkingAPI() : RankingAPI("api/duel/worldranking", {}) {}

protected:
    void successHandler(const Value& data) override
    {
        RankingAPI::successHandler(data);
        for (auto& rank : rankDatas) rank.type = "worldrank";
    }
};
