#include "api/BaseCheckXTokenJSONAPI.h"

void BaseCheckXTokenJSONAPI::errorHandler(const std::string& description, int code)
{
    const bool isTechnical = code == APIErrorCode::SESSION_ERROR || code == APIErrorCode::SERVER_ERROR;
    if (!isTechnical || indicator == Indicator::none) return error({description, code});
    endSilently();
    requestHost.alertWord("somethingwrongtryagain");
}
