#pragma once

#include "base/Value.h"

#include <array>

/// Digests of a text's bytes, as lower-case hexadecimal text.
std::string md5(std::string_view text);
std::string sha256(std::string_view text);

/// Bytes that nobody can guess, from the operating system.
Bytes secureRandom(std::size_t count);

using CipherKey = std::array<std::uint8_t, 16>;

/// Enciphers with AES-128-CBC. A fresh random vector comes first, padding fills the last block.
Bytes encrypt(const CipherKey& key, std::string_view plain);

/// Deciphers what encrypt() made. Throws a DataError when the length or the padding is wrong.
Bytes decrypt(const CipherKey& key, std::string_view blob);

/// A slow salted hash to store in place of a password.
std::string hashPassword(std::string_view password);

/// Checks a password against its hash, in the same time for every wrong one. A damaged hash fits no password.
bool passwordFits(std::string_view password, std::string_view hash);
