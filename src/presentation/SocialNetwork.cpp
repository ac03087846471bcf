#include "presentation/SocialNetwork.h"

#include "base/Store.h"
#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

namespace {
void fail(const std::string& word, const std::string& error, const Callback<>& errorFunction)
{
    if (SocialNetwork::instance->isSessionOpen()) SocialNetwork::instance->closeSession();
    ArdentideUtil::hideSpinner();
    ArdentideUtil::alert(word + "\n" + error, errorFunction, WordDataManager::WordCode.ok);
}
}

void ArdentideUtil::processFacebookLogin(Callback<const std::string&> successFunction, Callback<> errorFunction)
{
    static const auto& words = WordDataManager::WordCode;
    SocialNetwork* const network = SocialNetwork::instance.get();
    if (!network) return alert(words.fbnotsupport, errorFunction, words.ok);

    network->init(std::string(ArdentideSetting::appID));
    showSpinner(words.connecttofacebook);
    network->openSession([=](bool opened, const std::string& error) {
        if (!opened) return fail(words.fbconnectfail, error, errorFunction);
        network->reauthorizeSession("publish_stream", [=](bool allowed, const std::string& error) {
            if (!allowed) return fail(words.fbpermissionfail, error, errorFunction);
            hideSpinner();
            successFunction(network->accessToken());
        });
    });
}

void ArdentideUtil::processFacebookLogout()
{
    UserData::reset();
    GameInitialData::reset();
    Store& login = Store::open("qzlogin");
    login.clear();
    login.flush();
    ResumeManager::destroy();
    if (SocialNetwork::instance) SocialNetwork::instance->closeSession();
}
