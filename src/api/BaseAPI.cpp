#include "api/BaseAPI.h"

#include "base/DataError.h"
#include "base/Number.h"

void BaseAPI::gotData(const std::string& data)
{
    XmlNode reply;
    try {
        reply = parseXml(data);
    }
    catch (const DataError&) {
        return refuse(APIMessage::SERVER_ERROR, APIErrorCode::SERVER_ERROR);
    }
    const auto success = reply.attribute("success");
    if (success == "false") return refuse(reply.child("description").text(), toInt(reply.attribute("code")));
    if (success != "true") return refuse(APIMessage::SERVER_ERROR_WRONG_XML_FOTMAT, APIErrorCode::SERVER_ERROR);
    accept([&] { successHandler(reply); });
}
