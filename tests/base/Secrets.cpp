#include "base/Crypto.h"
#include "base/DataError.h"
#include "base/Encoding.h"

#include <gtest/gtest.h>

namespace {
const CipherKey key{0x2b, 0x7e, 0x15, 0x16, 0x28, 0xae, 0xd2, 0xa6, 0xab, 0xf7, 0x15, 0x88, 0x09, 0xcf, 0x4f, 0x3c};

TEST(Secrets, DigestsAreTheWorldsOwn)
{
    EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(Secrets, CipherTextIsThatOfOtherPrograms)
{
    EXPECT_EQ(decrypt(key, parseHex("000102030405060708090a0b0c0d0e0f9d41450766cad4ac6abd146460b66ccc")), "a report");
    const auto blob = encrypt(key, "sixteen letters!");
    EXPECT_EQ(blob.size(), 48u) << "a full block gains one of padding";
    EXPECT_EQ(encrypt(key, "fifteen letters").size(), 32u);
    EXPECT_EQ(decrypt(key, blob), "sixteen letters!");
    EXPECT_NE(encrypt(key, "same"), encrypt(key, "same"));
}

TEST(Secrets, DamagedCipherTextIsRefused)
{
    const auto blob = encrypt(key, "a report");
    for (const std::size_t length : {0, 16, 31, 40}) EXPECT_THROW(decrypt(key, std::string(length, 'x')), DataError);
    auto damaged = blob;
    damaged[15] ^= 0x40; // ends in the padding's last byte
    EXPECT_THROW(decrypt(key, damaged), DataError);
    EXPECT_EQ(decrypt(key, blob), "a report") << "the cipher stays usable";
}

TEST(Secrets, TextFormsOfBytes)
{
    const Bytes bytes(std::string("\0\x7f\xff?", 4));
    EXPECT_EQ(toHex(bytes), "007fff3f");
    EXPECT_EQ(parseHex("007FfF3f"), bytes);
    for (const char* text : {"0", "0g", " 0"}) EXPECT_THROW(parseHex(text), DataError) << text;

    for (const auto& [plain, encoded] : {std::pair("", ""), {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}}) {
        EXPECT_EQ(toBase64(plain), encoded);
        EXPECT_EQ(parseBase64(encoded), plain);
    }
    for (const char* text : {"Zg=", "Zg", "Z===", "====", "!!!!"}) EXPECT_THROW(parseBase64(text), DataError) << text;

    EXPECT_EQ(toUrlPart("a+b/c=ก &~"), "a%2Bb%2Fc%3D%E0%B8%81%20%26~");
    EXPECT_EQ(parseUrlPart("a%2Bb+c%zz%4"), "a+b c%zz%4");
}

TEST(Secrets, APasswordFitsItsOwnHashOnly)
{
    const auto hash = hashPassword("secret");
    EXPECT_NE(hash, hashPassword("secret")) << "each has its salt";
    EXPECT_TRUE(passwordFits("secret", hash));
    EXPECT_FALSE(passwordFits("Secret", hash));
    for (const auto& damaged : {std::string(), std::string("x"), hash.substr(1), 'x' + hash.substr(1)})
        EXPECT_FALSE(passwordFits("secret", damaged));
}
}
