/*
 * Sends one small value through EncryptManager and back, as a binary blob and as hexadecimal text.
 * All tests use the same core instance, so a failed call must not spoil the next one.
 */
#include "base/Amf3.h"
#include "base/DataError.h"
#include "base/TestHome.h"
#include "model/EncryptManager.h"

#include <gtest/gtest.h>

namespace {
struct Cipher : testing::Test {
    TestHome home;
    const EncryptManager& cipher = EncryptManager::core();
    const Value card = Value::Map{{"cid", 1}, {"lv", 5}, {"name", "Moku"}};
};

TEST_F(Cipher, EachBlobIsDifferentAndAllHoldTheValue)
{
    const auto blob = cipher.encryptObj(card);
    // Equal values give different blobs, so blobs can't be compared to find out whether their
    // contents match.
    EXPECT_NE(blob, cipher.encryptObj(card));
    EXPECT_EQ(cipher.decryptObj(blob), card);
    EXPECT_EQ(cipher.decryptObj(blob), card) << "the blob is untouched";
}

TEST_F(Cipher, OnRequestTheGivenBytesAreDeciphered)
{
    auto blob = cipher.encryptObj(card);
    const auto before = blob;
    EXPECT_EQ(cipher.decryptObj(blob, true), card);
    EXPECT_EQ(blob, before);
    // With false the call overwrites its argument: the blob now holds the plain AMF3 bytes and
    // can't be deciphered again.
    EXPECT_EQ(cipher.decryptObj(blob, false), card);
    EXPECT_EQ(blob, toAmf3(card));
}

TEST_F(Cipher, AReportIsHexadecimalTextInWholeBlocks)
{
    const Value sixteen = Value::Map{{"serial", "abc"}}; // {"serial":"abc"} has 16 letters
    // Sixteen letters fill a block, so padding adds another, and one more block goes along: 48
    // bytes or 96 digits. Fifteen letters need only 32 bytes, or 64 digits.
    EXPECT_EQ(cipher.encryptUTF(sixteen).size(), 96u);
    EXPECT_EQ(cipher.encryptUTF(Value::Map{{"serial", "ab"}}).size(), 64u);
    auto report = cipher.encryptUTF(sixteen);
    EXPECT_EQ(cipher.decryptUTF(report), sixteen);
    for (auto& letter : report) letter = static_cast<char>(std::toupper(letter));
    EXPECT_EQ(cipher.decryptUTF(report), sixteen);
}

TEST_F(Cipher, WhatHoldsNoValueIsAnErrorAndHarmsNothing)
{
    // Empty, one byte short of two blocks, and no multiple of 16.
    for (const std::size_t length : {0, 31, 40})
        EXPECT_THROW(cipher.decryptObj(Bytes(std::string(length, 'x'))), DataError);
    EXPECT_THROW(cipher.decryptUTF("no hex"), DataError);
    EXPECT_THROW(cipher.decryptUTF(toHex(cipher.encryptObj(card))), DataError) << "deciphers, but is no JSON";
    EXPECT_EQ(cipher.decryptObj(cipher.encryptObj(card)), card);
}
}
