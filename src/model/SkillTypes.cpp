#include "model/SkillTypes.h"

#include <charconv>
#include <pugixml.hpp>

void forEachSkillDescription(const pugi::xml_node& words, const std::function<void(int, std::string)>& call)
{
    for (const auto& word : words.children("desc")) {
        const std::string_view id = word.attribute("id").value();
        int type = 0;
        const auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), type);
        // Without a usable number it would land on type 0.
        if (error == std::errc{} && end == id.data() + id.size()) call(type, word.text().get());
    }
}
