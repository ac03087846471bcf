#include "api/AddRefererAPI.h"

#include "model/ArdentideSetting.h"

AddRefererAPI::AddRefererAPI(const std::string& refererid) :
    BaseCheckXTokenAPI("api/user/referer", {{"refererid", refererid}})
{
    const auto& device = ArdentideSetting::NotificationToken;
    uv["macaddress"] = device.empty() ? player().id() : device;
}
