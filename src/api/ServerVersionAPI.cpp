#include "api/ServerVersionAPI.h"

#include "api/RequestHost.h"
#include "base/DataError.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"

ServerVersionAPI::ServerVersionAPI() :
    BaseJSONAPI("api/server/version", {{"cipher", EncryptManager::core().fingerprint()},
                                       {"version", std::string(GameMetaData::GAMEVERSION)},
                                       {"tables", GameMetaData::fingerprint()},
                                       {"lang", requestHost.language()}})
{
}

void ServerVersionAPI::successHandler(const Value& data)
{
    const auto version = data["version"].toText();
    if (version.empty()) throw DataError("the version is missing");
    serverCurrentVersion = version;
}
