#include "model/EncryptManager.h"

#include "base/Amf3.h"
#include "base/Encoding.h"
#include "base/Json.h"
#include "base/Settings.h"

#include <algorithm>
#include <sstream>

EncryptManager::EncryptManager()
{
    std::ostringstream digits;
    for (const auto color : settings::colorList()) digits << std::hex << color;
    std::ranges::copy(parseHex(digits.str()), _key.begin());
}

const EncryptManager& EncryptManager::core()
{
    static const EncryptManager core;
    return core;
}

Bytes EncryptManager::encryptObj(const Value& obj) const
{
    return encrypt(_key, toAmf3(obj));
}

Value EncryptManager::decryptObj(const Bytes& data) const
{
    return parseAmf3(decrypt(_key, data));
}

Value EncryptManager::decryptObj(Bytes& data, bool NotModifySource) const
{
    if (NotModifySource) return decryptObj(std::as_const(data));
    data = decrypt(_key, data);
    return parseAmf3(data);
}

std::string EncryptManager::encryptUTF(const Value& obj) const
{
    return toHex(encrypt(_key, toJson(obj)));
}

Value EncryptManager::decryptUTF(std::string_view str) const
{
    return parseJson(decrypt(_key, parseHex(str)));
}

std::string EncryptManager::fingerprint() const
{
    return sha256("fingerprint" + std::string(_key.begin(), _key.end()));
}
