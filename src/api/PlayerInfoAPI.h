#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the signed-in player's profile; once an hour only what may have come in: the daily reward, gifts, friend
/// requests and ranks. Unseen, it is a look while the game goes on: it counts only when nothing else was under way.
class PlayerInfoAPI : public BaseCheckXTokenAPI {
public:
    explicit PlayerInfoAPI(bool forcheckdailylogin = false, Indicator indicator = Indicator::spinner);

    /// True when the last load was an hour ago, or in the future.
    static bool isRefreshDue();

protected:
    void successHandler(const XmlNode& reply) override;

private:
    void readProfile(const XmlNode& reply);

    const bool _forcheckdailylogin;
};
