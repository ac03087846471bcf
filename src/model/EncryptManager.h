#pragma once

#include "base/Crypto.h"

/// The game's one cipher: for the battle and the purchases that are kept on the device, for the turns that duellists
/// send each other, and for the report of a level to the server. All of them share the installation's key.
class EncryptManager {
public:
    /// Made at the first call. Throws a DataError when the installation's key is malformed.
    static const EncryptManager& core();

    /// A value as enciphered bytes.
    Bytes encryptObj(const Value& obj) const;

    /// What encryptObj() made. Throws a DataError.
    Value decryptObj(const Bytes& data) const;

    /// The same; with NotModifySource false the given bytes end up deciphered.
    Value decryptObj(Bytes& data, bool NotModifySource) const;

    /// A value as enciphered JSON, in hexadecimal text.
    std::string encryptUTF(const Value& obj) const;

    /// What encryptUTF() made. Throws a DataError.
    Value decryptUTF(std::string_view str) const;

    /// Differs from that of another key, and gives nothing of the key away.
    std::string fingerprint() const;

private:
    EncryptManager();
    CipherKey _key;
};
