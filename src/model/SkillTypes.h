#pragma once

#include "base/Text.h"
#include "base/Xml.h"
#include "model/BaseSkill.h"

#include <functional>
#include <initializer_list>
#include <map>
#include <stdexcept>

/// Calls back with the number and the text of each description in a language's word file.
void forEachSkillDescription(const XmlNode& words, const std::function<void(int, std::string)>& call);

/// The base types of one kind of skill by number. A type stays where it is for the whole run.
template <class Base>
class SkillTypes {
public:
    SkillTypes(std::string_view kind, std::initializer_list<Base> types) : _kind(kind)
    {
        for (const Base& type : types) create(type);
    }

    /// Adds a type; throws when its number is taken.
    Base& create(Base type)
    {
        const auto [entry, isNew] = _types.try_emplace(type.skillType, std::move(type));
        if (!isNew) throw std::invalid_argument(str("Duplicate ", _kind, " Skill at type:", entry->first));
        return entry->second;
    }

    const Base* find(int type) const
    {
        const auto entry = _types.find(type);
        return entry == _types.end() ? nullptr : &entry->second;
    }

    int size() const { return static_cast<int>(_types.size()); }

    /// Takes over a language's descriptions. Types that the file leaves out keep theirs.
    void setDescriptions(const XmlNode& words)
    {
        forEachSkillDescription(words, [this](int type, std::string description) {
            if (const auto entry = _types.find(type); entry != _types.end())
                entry->second.description = std::move(description);
        });
    }

private:
    std::string _kind;
    std::map<int, Base> _types;
};
