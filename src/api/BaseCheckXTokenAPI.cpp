#include "api/BaseCheckXTokenAPI.h"

#include "api/PlayerInfoAPI.h"
#include "model/ApplicationCommands.h"

void BaseCheckXTokenAPI::succeed()
{
    complete();
    if (isWanted() && PlayerInfoAPI::isRefreshDue()) make<PlayerInfoAPI>(true)->load();
}

void BaseCheckXTokenAPI::errorHandler(const std::string& description, int code)
{
    if (code == APIErrorCode::SESSION_ERROR) {
        endSilently();
        make<LogoutCommand>(this, description)->exec();
        return;
    }
    error({description, code});
}
