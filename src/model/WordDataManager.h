#pragma once

#include "base/Signal.h"
#include "base/Xml.h"

#include <string>
#include <vector>

/// Every text that the game shows, in the player's language.
struct CWordCode {
    // A field for each code of data/words/en/wordcode.txt; that of "register" is register_.
#define WORD_CODE(field, code) std::string field;
#include "WordCodes.inc"
#undef WORD_CODE

    /// Takes the root of a language's wordcode.xml.
    void setData(const XmlNode& data);
};

/// The player's language, and the texts and fonts that go with it.
///
///     label->text(WordDataManager::WordCode.startquest);
class WordDataManager : public Object {
public:
    static constexpr auto ENGLISH = "en";
    static constexpr auto THAI = "th";
    static constexpr auto THAI_FONT = "Taeyhom";

    static CWordCode WordCode;

    static WordDataManager& core();

    /// The text of a code that has no field: one with a dash, such as "trophies-title", or one that is known only at
    /// run time. Empty for a stranger.
    static std::string word(const std::string& code);

    /// The typeface for a text that would be set in this one in English.
    static std::string CorrectFont(const std::string& fontName);

    /// Turns the two characters \n into a line break.
    static std::string assignNewline(std::string text);

    /// Takes up the language chosen last and loads its texts.
    void InitLanguage();

    /// The code of the language, which names the folder of its files. Setting it loads the texts anew; the old ones
    /// stay until the new ones are there, and for good when these can't be read.
    const std::string& language() const { return _language; }
    void language(const std::string& code);

    /// Raised when the texts of a language have been loaded.
    Signal<>& loaded() { return _loaded; }

    /// Reads the hints for the battle's loading page; none when they can't be read.
    void loadHint(Object* owner, std::function<void(const std::vector<std::string>&)> callback);

private:
    void setWordData();

    std::string _language;
    XmlNode _words;
    Signal<> _loaded;
    Ref<Object> _load; ///< owns the files on their way
};
