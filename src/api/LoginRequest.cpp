#include "api/LoginRequest.h"

#include "api/PlayerReplies.h"
#include "model/ArdentideSetting.h"

LoginRequest::LoginRequest(std::string path, Parameters parameters, const std::string& serverVersion) :
    BaseAPI(std::move(path), std::move(parameters))
{
    uv["device"] = ArdentideSetting::DeviceOS;
    uv["notice_token"] = ArdentideSetting::NotificationToken;
    uv["version"] = serverVersion;
}

void LoginRequest::successHandler(const XmlNode& reply)
{
    ud = readLogin(reply);
}
