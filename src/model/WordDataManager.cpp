#include "model/WordDataManager.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Store.h"
#include "base/Text.h"
#include "base/Trace.h"
#include "model/ActiveSkillTypeList.h"
#include "model/PassiveSkillTypeList.h"
#include "model/ThaiUtil.h"

#include <stdexcept>

namespace {
std::string shown(const XmlNode& element)
{
    return ThaiUtil::fix(WordDataManager::assignNewline(element.text()));
}

/// Loads a word file; nothing, with a line in the log, when it can't be read.
void loadWords(const std::string& language, const char* file, Object* owner, std::function<void(XmlNode)> done)
{
    const std::string name = str("worddata/", language, "/", file);
    loadFile(settings::asset(name), owner, [name, done = std::move(done)](LoadedFile& loaded) {
        XmlNode root;
        try {
            if (!loaded.error.empty()) throw std::runtime_error(loaded.error);
            root = parseXml(loaded.data, name);
        }
        catch (const std::exception& error) {
            trace(error.what());
        }
        done(root);
    });
}
}

CWordCode WordDataManager::WordCode;

void CWordCode::setData(const XmlNode& data)
{
#define WORD_CODE(field, code) field = shown(data.child(code));
#include "WordCodes.inc"
#undef WORD_CODE
}

WordDataManager& WordDataManager::core()
{
    static auto& manager = *new WordDataManager; // outlives everything that still asks it at the end
    return manager;
}

std::string WordDataManager::word(const std::string& code)
{
    return shown(core()._words.child(code.c_str()));
}

std::string WordDataManager::CorrectFont(const std::string& fontName)
{
    return core()._language == THAI ? THAI_FONT : fontName;
}

std::string WordDataManager::assignNewline(std::string text)
{
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos;) text.replace(at, 2, "\n");
    return text;
}

void WordDataManager::InitLanguage()
{
    language(Store::open("language").get("language").toText());
}

void WordDataManager::language(const std::string& code)
{
    _language = code == THAI ? THAI : ENGLISH;
    auto& store = Store::open("language");
    store.set("language", _language);
    store.flush();
    setWordData();
}

void WordDataManager::setWordData()
{
    if (_load) _load->destroy();
    _load = make<Object>();
    loadWords(_language, "wordcode.xml", _load, [this](const XmlNode& words) {
        loadWords(_language, "activeskill.xml", _load, [this, words](const XmlNode& active) {
            loadWords(_language, "passiveskill.xml", _load, [this, words, active](const XmlNode& passive) {
                if (words) WordCode.setData(_words = words);
                if (active) ActiveSkillTypeList::SetDescription(active);
                if (passive) PassiveSkillTypeList::SetDescription(passive);
                _loaded.dispatch();
            });
        });
    });
}

void WordDataManager::loadHint(Object* owner, std::function<void(const std::vector<std::string>&)> callback)
{
    loadWords(_language, "hint.xml", owner, [callback = std::move(callback)](const XmlNode& data) {
        std::vector<std::string> hints;
        for (const auto& hint : data.children("hint")) hints.push_back(shown(hint));
        callback(hints);
    });
}
