#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace pugi {
struct xml_node_struct;
}

/// An element of an XML document. It keeps the document alive, so it may be stored.
///
///     for (const auto& card : reply.children("player_card"))
///         add(card.attributeInt("id"), card.childInt("level"));
///
/// Reading never fails: an element that isn't there has no children, and its texts are empty, its numbers 0.
class XmlNode {
public:
    XmlNode() = default;

    /// True for an element that is there.
    explicit operator bool() const { return _node != nullptr; }

    std::string name() const;

    /// The element's own text with its CDATA, as written.
    std::string text() const;

    std::string attribute(const char* name) const;
    int attributeInt(const char* name) const;
    bool hasAttribute(const char* name) const;

    /// The first child of that name.
    XmlNode child(const char* name) const;

    /// The whole number that the child holds.
    int childInt(const char* name) const;

    /// The children of that name, or all, in the document's order.
    std::vector<XmlNode> children(const char* name = nullptr) const;

private:
    friend XmlNode parseXml(std::string_view text, std::string_view source);
    using Document = std::shared_ptr<const void>;
    XmlNode(Document document, pugi::xml_node_struct* node) : _document(std::move(document)), _node(node) {}

    Document _document;
    pugi::xml_node_struct* _node = nullptr;
};

/// Reads a document and returns its root element. Throws a DataError that names the source.
XmlNode parseXml(std::string_view text, std::string_view source = {});
