#pragma once

#include "base/Text.h"

/// An element of an XML reply.
///
///     Element("friend", {{"playerid", 7}}, {Element("name", "Mira")})
class Element {
public:
    struct Attribute {
        Attribute(std::string_view name, const auto& value) : name(name), value(str(value)) {}
        std::string name;
        std::string value;
    };

    explicit Element(std::string_view name, std::vector<Attribute> attributes = {},
                     std::vector<Element> children = {}) :
        _name(name),
        _attributes(std::move(attributes)), _children(std::move(children))
    {
    }
    Element(std::string_view name, const auto& text) : Element(name) { _text = str(text); }

    Element& attribute(std::string_view name, const auto& value)
    {
        _attributes.emplace_back(name, value);
        return *this;
    }

    Element& add(Element child)
    {
        _children.push_back(std::move(child));
        return *this;
    }

    /// The element as text. Signs of the markup in its texts lose their meaning; what XML cannot hold is left out.
    std::string markup() const;

private:
    void write(std::string& out) const;

    std::string _name;
    std::vector<Attribute> _attributes;
    std::vector<Element> _children;
    std::string _text;
};

/// A text as markup may hold it, XML or HTML.
std::string escaped(std::string_view text);
