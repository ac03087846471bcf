#include "shell/LoginStore.h"

#include "base/Store.h"

namespace {
Store& store()
{
    return Store::open("qzlogin");
}
}

namespace LoginStore {

Ref<UserData> load()
{
    const auto token = store().get("xtoken").toText();
    if (token.empty()) return nullptr;
    const auto player = make<UserData>();
    player->xToken = token;
    player->loginType = store().get("loginType").toInt();
    if (player->loginType == UserData::LOGIN_FACEBOOK) player->accessToken = store().get("accessToken").toText();
    return player;
}

void save(const UserData& player)
{
    store().set("xtoken", player.xToken);
    store().set("loginType", player.loginType);
    if (player.loginType == UserData::LOGIN_FACEBOOK) store().set("accessToken", player.accessToken);
    store().flush();
}
}
