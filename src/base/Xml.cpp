#include "base/Xml.h"

#include "base/DataError.h"
#include "base/Number.h"

#include <algorithm>
#include <pugixml.hpp>

std::string XmlNode::name() const
{
    return pugi::xml_node(_node).name();
}

std::string XmlNode::text() const
{
    std::string text;
    for (const auto piece : pugi::xml_node(_node))
        if (piece.type() == pugi::node_pcdata || piece.type() == pugi::node_cdata) text += piece.value();
    return text;
}

std::string XmlNode::attribute(const char* name) const
{
    return pugi::xml_node(_node).attribute(name).value();
}

int XmlNode::attributeInt(const char* name) const
{
    return toInt(attribute(name));
}

bool XmlNode::hasAttribute(const char* name) const
{
    return !pugi::xml_node(_node).attribute(name).empty();
}

XmlNode XmlNode::child(const char* name) const
{
    return {_document, pugi::xml_node(_node).child(name).internal_object()};
}

int XmlNode::childInt(const char* name) const
{
    return toInt(child(name).text());
}

std::vector<XmlNode> XmlNode::children(const char* name) const
{
    std::vector<XmlNode> children;
    for (const auto child : pugi::xml_node(_node))
        if (child.type() == pugi::node_element && (!name || std::string_view(name) == child.name()))
            children.push_back({_document, child.internal_object()});
    return children;
}

XmlNode parseXml(std::string_view text, std::string_view source)
{
    // Without the last flag a text of nothing but blanks would be lost.
    constexpr auto options = pugi::parse_default | pugi::parse_ws_pcdata_single;
    const auto document = std::make_shared<pugi::xml_document>();
    const auto result = document->load_buffer(text.data(), text.size(), options);
    if (!result) {
        const auto read = text.substr(0, result.offset);
        const auto line = 1 + std::count(read.begin(), read.end(), '\n');
        throw DataError(source, "line " + std::to_string(line) + ": " + result.description());
    }
    const auto root = document->document_element();
    if (root.next_sibling()) throw DataError(source, "more than one root element");
    return {document, root.internal_object()};
}
