#include "api/ServerVersionAPI.h"

#include "base/DataError.h"

void ServerVersionAPI::successHandler(const Value& data)
{
    const auto version = data["version"].toText();
    if (version.empty()) throw DataError("the version is missing");
    serverCurrentVersion = version;
}
