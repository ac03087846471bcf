#include "api/RankingAPI.h"

void RankingAPI::successHandler(const Value& data)
{
    rankDatas.clear();
    for (const auto& row : entries(data))
        rankDatas.push_back({
            .element = row["element"].toText(),
            .fbu_id = row["fbu_id"].toText(),
            .fragment = row["hero_star"].toInt(),
            .level = row["level"].toInt(),
            .win = row["win"].toInt(),
            .lose = row["lose"].toInt(),
            .name = row["name"].toText(),
            .player_id = row["player_id"].toText(),
            .rankid = row["rankid"].toInt(),
            .status = row["status"].toText(),
            .type = row["type"].toText(),
        });
}
