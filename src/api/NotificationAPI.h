#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Counts what waits for the player, and tells ArdentGameNotification which friends have written. The menu asks again
/// and again; nobody hears of a failure, and a broken connection is tried again without end.
class NotificationAPI : public BaseCheckXTokenJSONAPI {
public:
    NotificationAPI() : BaseCheckXTokenJSONAPI("api/user/notification", {}, Indicator::none) {}

    int chat_notic = 0; ///< friends with lines that the player hasn't read
    int duel_notic = 0;
    int friendRequest_notic = 0;
    int friendDuel_notic = 0;
    int gift_notic = 0;

protected:
    void successHandler(const Value& data) override;
    void errorHandler(const std::string&, int) override { endSilently(); }
    void ioErrorHandler() override { reloadComingUp(); }
};
