#pragma once

#include "model/ArdentideSetting.h"
#include "shell/PartnerLoginView.h"

class VKDLoginView final : public PartnerLoginView {
public:
    VKDLoginView() :
        PartnerLoginView(server() + "Views/MobileLogin/MobileLogin.aspx?GameID=6&ServerID=1",
                         server() + "api/user/tenliologincallback?game=6&sid=1")
    {
    }

private:
    static std::string server() { return ArdentideSetting::baseURLOf(ArdentideSetting::SERVER_ZONE_CAMBODIA); }
};
