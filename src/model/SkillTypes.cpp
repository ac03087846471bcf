#include "model/SkillTypes.h"

#include <charconv>

void forEachSkillDescription(const XmlNode& words, const std::function<void(int, std::string)>& call)
{
    for (const auto& word : words.children("desc")) {
        const auto id = word.attribute("id");
        int type = 0;
        const auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), type);
        // Without a usable number it would land on type 0.
        if (error == std::errc{} && end == id.data() + id.size()) call(type, word.text());
    }
}
