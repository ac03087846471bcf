#pragma once

#include "model/ArdentideSetting.h"
#include "shell/PartnerLoginView.h"

class TenlioLoginView final : public PartnerLoginView {
public:
    TenlioLoginView() :
        PartnerLoginView(server() + "login/mobile.aspx?ServerID=1&GameID=26",
                         server() + "api/user/tenliologincallback?game=26&sid=1")
    {
    }

private:
    static std::string server() { return ArdentideSetting::baseURLOf(ArdentideSetting::SERVER_ZONE_ASIA); }
};
