#include "model/WordDataManager.h"
#include "presentation/PresentationTest.h"

namespace {
struct Words : PresentationTest {
    void writeWords(const std::string& language, const std::string& ok)
    {
        write("worddata/" + language + "/wordcode.xml", "<data><ok><![CDATA[" + ok + "]]></ok><shop-title>Shop</shop-title></data>");
    }
    bool load()
    {
        const auto once = make<Object>();
        bool done = false;
        words.loaded().addOnce(once, [&] { done = true; });
        return settle([&] { return done; });
    }
    WordDataManager& words = WordDataManager::core();
};

TEST_F(Words, TheLanguageChosenLastWinsAndIsRemembered)
{
    writeWords("en", "OK\\nthen");
    writeWords("th", "ตกลง");
    words.language("th");
    EXPECT_EQ(WordDataManager::CorrectFont("Kozuka"), "Taeyhom");
    words.language("en");
    ASSERT_TRUE(load());
    stepFrames(0.5s);
    EXPECT_EQ(WordDataManager::WordCode.ok, "OK\nthen");
    EXPECT_EQ(WordDataManager::word("shop-title"), "Shop");
    EXPECT_EQ(WordDataManager::word("shop-door"), "");
    EXPECT_EQ(WordDataManager::CorrectFont("Kozuka"), "Kozuka");

    words.language("th");
    Store::closeAll();
    words.InitLanguage();
    EXPECT_EQ(words.language(), "th");
}

TEST_F(Words, ABrokenFileLeavesTheOldTexts)
{
    writeWords("en", "Fine");
    words.language("../../secret");
    ASSERT_TRUE(load());
    EXPECT_EQ(words.language(), "en");
    write("worddata/en/wordcode.xml", "<data><ok>");
    words.language("en");
    ASSERT_TRUE(load());
    EXPECT_EQ(WordDataManager::WordCode.ok, "Fine");
}
}
