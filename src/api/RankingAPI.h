#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// A row of a ranking of duellists.
struct RankingData {
    std::string element;
    std::string fbu_id;
    int fragment = 0;
    int level = 0;
    int win = 0;
    int lose = 0;
    std::string name;
    std::string player_id;
    int rankid = 0; ///< the place
    std::string status;
    std::string type;
};

/// Lists the duellists of the week.
class RankingAPI : public BaseCheckXTokenJSONAPI {
public:
    explicit RankingAPI(const std::string& type) : RankingAPI("api/duel/weeklyranking", {{"type", type}}) {}

    std::vector<RankingData> rankDatas;

protected:
    RankingAPI(std::string path, Parameters parameters) : BaseCheckXTokenJSONAPI(std::move(path), std::move(parameters))
    {
    }

    void successHandler(const Value& data) override;
};
