#include "base/Crypto.h"

#include "base/DataError.h"
#include "base/Encoding.h"

#include <memory>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace {
using Octets = unsigned char*;

Octets octets(std::string& bytes)
{
    return reinterpret_cast<Octets>(bytes.data());
}

const unsigned char* octets(std::string_view bytes)
{
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

std::string digest(const EVP_MD* kind, std::string_view text)
{
    std::string bytes(EVP_MD_get_size(kind), '\0');
    if (!EVP_Digest(text.data(), text.size(), octets(bytes), nullptr, kind, nullptr))
        throw std::runtime_error("the digest is not available");
    return toHex(bytes);
}

constexpr std::size_t block = 16;

/// Runs AES over the data; false when the padding is wrong.
bool crypt(bool forwards, const CipherKey& key, std::string_view vector, std::string_view data, std::string& result)
{
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    const auto start = result.size();
    result.resize(start + data.size() + block);
    int length = 0;
    int rest = 0;
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, key.data(), octets(vector), forwards) ||
        !EVP_CipherUpdate(context.get(), octets(result) + start, &length, octets(data),
                          static_cast<int>(data.size())) ||
        !EVP_CipherFinal_ex(context.get(), octets(result) + start + length, &rest))
        return false;
    result.resize(start + length + rest);
    return true;
}

std::string slowHash(std::string_view password, std::string_view salt)
{
    std::string hash(32, '\0');
    constexpr std::uint64_t rounds = 1 << 14, blockSize = 8, lanes = 1, memory = 64 << 20;
    if (!EVP_PBE_scrypt(password.data(), password.size(), octets(salt), salt.size(), rounds, blockSize, lanes, memory,
                        octets(hash), hash.size()))
        throw std::runtime_error("the password hash is not available");
    return hash;
}
}

std::string md5(std::string_view text)
{
    return digest(EVP_md5(), text);
}

std::string sha256(std::string_view text)
{
    return digest(EVP_sha256(), text);
}

Bytes secureRandom(std::size_t count)
{
    Bytes bytes(std::string(count, '\0'));
    if (RAND_bytes(octets(bytes), static_cast<int>(count)) != 1)
        throw std::runtime_error("the system gives no random numbers");
    return bytes;
}

Bytes encrypt(const CipherKey& key, std::string_view plain)
{
    auto blob = secureRandom(block);
    const std::string vector = blob;
    if (!crypt(true, key, vector, plain, blob)) throw std::runtime_error("the cipher is not available");
    return blob;
}

Bytes decrypt(const CipherKey& key, std::string_view blob)
{
    if (blob.size() < 2 * block || blob.size() % block != 0) throw DataError("enciphered data of a wrong length");
    Bytes plain;
    if (!crypt(false, key, blob.substr(0, block), blob.substr(block), plain))
        throw DataError("enciphered data that is damaged or has another key");
    return plain;
}

std::string hashPassword(std::string_view password)
{
    const auto salt = secureRandom(16);
    return toHex(salt) + ':' + toHex(slowHash(password, salt));
}

bool passwordFits(std::string_view password, std::string_view hash)
{
    constexpr std::size_t saltDigits = 32, hashDigits = 64;
    if (hash.size() != saltDigits + 1 + hashDigits || hash[saltDigits] != ':') return false;
    try {
        const auto expected = parseHex(hash.substr(saltDigits + 1));
        const auto found = slowHash(password, parseHex(hash.substr(0, saltDigits)));
        return CRYPTO_memcmp(expected.data(), found.data(), found.size()) == 0;
    }
    catch (const DataError&) {
        return false;
    }
}
