#include "shell/SocialNetwork.h"

#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "shell/LoginStore.h"

namespace ArdentideUtil {

void processFacebookLogin(Callback<const std::string&> successFunction, Callback<> errorFunction)
{
    const auto& words = WordDataManager::WordCode;
    SocialNetwork* network = SocialNetwork::instance.get();
    if (!network) return alert(words.fbnotsupport, errorFunction);

    const auto fail = [network, errorFunction](const std::string& what, const std::string& why) {
        network->close();
        hideSpinner();
        alert(what + '\n' + why, errorFunction);
    };
    showSpinner(words.connecttofacebook);
    network->openSession(ArdentideSetting::appID,
                         {nullptr, [=](const SocialNetwork::Answer& opened) {
                              if (!opened.success) return fail(WordDataManager::WordCode.fbconnectfail, opened.error);
                              network->allowPublishing("publish_stream",
                                                       {nullptr, [=](const SocialNetwork::Answer& allowed) {
                                                            if (!allowed.success)
                                                                return fail(WordDataManager::WordCode.fbpermissionfail,
                                                                            allowed.error);
                                                            hideSpinner();
                                                            successFunction(network->accessToken());
                                                        }});
                          }});
}

void processFacebookLogout()
{
    UserData::reset();
    GameInitialData::reset();
    LoginStore::clear();
    ResumeManager::destroy();
    if (SocialNetwork::instance) SocialNetwork::instance->close();
}
}
