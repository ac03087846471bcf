#include "server/Seal.h"

#include "base/Encoding.h"
#include "base/Text.h"

#include <openssl/crypto.h>
#include <openssl/hmac.h>

std::string Seal::of(const std::vector<std::string>& statement) const
{
    std::string text;
    for (const auto& piece : statement) text += toUrlPart(piece) + '&'; // where one ends can't be disputed
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha256(), _secret.data(), static_cast<int>(_secret.size()),
         reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest, &size);
    return toHex({reinterpret_cast<const char*>(digest), size});
}

bool Seal::fits(const std::vector<std::string>& statement, std::string_view seal) const
{
    const auto expected = of(statement);
    return seal.size() == expected.size() && CRYPTO_memcmp(seal.data(), expected.data(), seal.size()) == 0;
}
