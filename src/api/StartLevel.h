#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "model/CQuestLevelData.h"

/// Begins a quest level: it costs energy and brings the level's battle, GameInitialData::levelData.
class StartLevel : public BaseCheckXTokenAPI {
public:
    /// The companion is named by the id of its owner's card.
    StartLevel(const CQuestLevelData& qleveldata, int _followerCardID) :
        BaseCheckXTokenAPI("api/games/startlevel", {{"levelid", std::to_string(qleveldata.questID)},
                                                    {"followercardid", std::to_string(_followerCardID)}})
    {
    }

protected:
    void successHandler(const XmlNode& reply) override;
};
