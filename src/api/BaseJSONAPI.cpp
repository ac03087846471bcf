#include "api/BaseJSONAPI.h"

#include "base/DataError.h"
#include "base/Json.h"

void BaseJSONAPI::gotData(const std::string& data)
{
    Value reply;
    try {
        reply = parseJson(data);
    }
    catch (const DataError&) {
        return refuse(APIMessage::SERVER_ERROR, APIErrorCode::SERVER_ERROR);
    }
    if (const auto& error = reply["error"]; error.toBool()) return refuse(error.toText(), APIErrorCode::REFUSED);
    if (reply["success"].toNumber() != 1)
        return refuse(APIMessage::SERVER_ERROR_WRONG_XML_FOTMAT, APIErrorCode::SERVER_ERROR);
    accept([&] { successHandler(reply["data"]); });
}

const Value::List& BaseJSONAPI::entries(const Value& list)
{
    if (!list.isList()) throw DataError("a list is missing");
    return list.toList();
}

const Value& BaseJSONAPI::record(const Value& record)
{
    if (!record.isMap()) throw DataError("a record is missing");
    return record;
}
