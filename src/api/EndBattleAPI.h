#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/EndBattleData.h"

#include <optional>

/// Reports a finished quest level, with the figures of GameInitialData, and brings its rewards. A new level of the
/// player and the coins are left to the result page, which raises them before the player's eyes.
class EndBattleAPI : public BaseCheckXTokenAPI {
public:
    explicit EndBattleAPI(const std::string& serial);

    std::optional<EndBattleData> endLevelData;
    std::optional<SpacialFinishBattleData> endSeriesData;
    std::optional<SpacialFinishBattleData> endEpisodeData;
    int currentCoin = 0;
    int lvUpto = 0; ///< the player's new level, 0 without one

protected:
    void successHandler(const XmlNode& reply) override;

private:
    std::optional<SpacialFinishBattleData> readClearReward(const XmlNode& reply, const char* name);
};
