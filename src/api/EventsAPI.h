#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"
#include "model/CQuestLevelData.h"

/// Lists the levels of the events that are on.
class EventsAPI : public BaseCheckXTokenJSONAPI {
public:
    EventsAPI() : BaseCheckXTokenJSONAPI("api/games/events") {}

    std::vector<CQuestLevelData> eventDatas;

    /// A level of the list, or none.
    const CQuestLevelData* eventDataByLevelID(int id) const;

protected:
    void successHandler(const Value& data) override;
};
