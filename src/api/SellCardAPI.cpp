#include "api/SellCardAPI.h"

void SellCardAPI::errorHandler(const std::string& description, int code)
{
    if (description != APIMessage::SERVER_ERROR_WRONG_XML_FOTMAT) requestHost.alert(description);
    BaseCheckXTokenAPI::errorHandler(description, code);
}
