#include "api/RegisterAPI.h"

#include "base/Crypto.h"
#include "model/ArdentideSetting.h"
#include "model/GameMetaData.h"

RegisterAPI::RegisterAPI(const std::string& email, const std::string& password, const std::string& captcha) :
    BaseAPI("api/user/emailregister", {{"email", email},
                                       {"password", md5(password)},
                                       {"captcha", captcha},
                                       {"device", ArdentideSetting::DeviceOS},
                                       {"version", std::string(GameMetaData::GAMEVERSION)}})
{
    cookies = true;
}
