#include "base/Encoding.h"

#include "base/DataError.h"

#include <cstring>
#include <openssl/evp.h>

namespace {
int digit(char c)
{
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

void appendHex(std::string& text, unsigned char byte, const char* digits)
{
    text += digits[byte >> 4];
    text += digits[byte & 15];
}
}

std::string toHex(std::string_view bytes)
{
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const char byte : bytes) appendHex(text, byte, "0123456789abcdef");
    return text;
}

Bytes parseHex(std::string_view text)
{
    if (text.size() % 2 != 0) throw DataError("hexadecimal text of odd length");
    Bytes bytes;
    bytes.reserve(text.size() / 2);
    for (std::size_t i = 0; i < text.size(); i += 2) {
        const int high = digit(text[i]);
        const int low = digit(text[i + 1]);
        if (high < 0 || low < 0) throw DataError("not hexadecimal text");
        bytes += static_cast<char>(high << 4 | low);
    }
    return bytes;
}

std::string toBase64(std::string_view bytes)
{
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                    static_cast<int>(bytes.size()));
    return text;
}

Bytes parseBase64(std::string_view text)
{
    Bytes bytes(std::string(text.size() / 4 * 3, '\0'));
    const int length =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    if (length > 0) bytes.resize(length - (text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0));
    if (toBase64(bytes) != text) throw DataError("not Base64 text");
    return bytes;
}

std::string toUrlPart(std::string_view text)
{
    std::string part;
    for (const char c : text) {
        if ((c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || (c && std::strchr("-_.~", c)))
            part += c;
        else
            appendHex(part += '%', c, "0123456789ABCDEF");
    }
    return part;
}

std::string parseUrlPart(std::string_view part)
{
    std::string text;
    for (std::size_t i = 0; i < part.size(); ++i) {
        if (part[i] == '%' && i + 2 < part.size() && digit(part[i + 1]) >= 0 && digit(part[i + 2]) >= 0) {
            text += static_cast<char>(digit(part[i + 1]) << 4 | digit(part[i + 2]));
            i += 2;
        }
        else {
            text += part[i] == '+' ? ' ' : part[i];
        }
    }
    return text;
}
