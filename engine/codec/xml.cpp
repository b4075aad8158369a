/*
 * Wraps pugixml so that callers handle light elements instead of a document. An Xml pairs a
 * counted reference to the Document that owns the tree with a bare node pointer, so the reference
 * is what keeps the pointer valid. parse loads a text, repairs its UTF-8 and checks its depth
 * before it hands out the root; the elements reached from there share the same document. Names and
 * values are returned as views into the tree, so they must not outlive it or a change of that
 * value.
 */
#include "engine/codec/xml.h"

#include <pugixml.hpp>

#include "engine/core/errors.h"
#include "engine/core/utf8.h"

namespace engine {
namespace {

constexpr int DEEPEST = 500;  // protects recursive users of the tree

// "a:b" gives "b". Without a colon find returns npos, and npos + 1 wraps to 0, which keeps the
// whole name.
std::string_view localName(std::string_view name) { return name.substr(name.find(':') + 1); }

// Replaces invalid UTF-8 in the whole tree. Returns false if it is nested too deep.
bool mendTree(pugi::xml_node root) {
  // The root is level 1. The walk goes down to the first child, then on to siblings, and climbs by
  // parent links, so it needs no recursion however deep the tree is.
  int depth = 1;
  auto mend = [](auto part) {
    if (!isWhole(part.value())) part.set_value(madeWhole(part.value()).c_str());
  };
  for (pugi::xml_node at = root; at;) {
    mend(at);
    for (pugi::xml_attribute attribute : at.attributes()) mend(attribute);
    if (pugi::xml_node child = at.first_child()) {
      // Text nodes count as a level too: an element at level 500 passes if it is empty, but not
      // with text inside.
      if (++depth > DEEPEST) return false;
      at = child;
      continue;
    }
    // Climbs to the nearest ancestor with a next sibling. It stops at the root, so that nodes
    // beside the root are not visited.
    while (at && at != root && !at.next_sibling()) {
      at = at.parent();
      --depth;
    }
    if (!at || at == root) break;
    at = at.next_sibling();
  }
  return true;
}

// The parser's own lookup needs null-terminated names.
pugi::xml_attribute find(const pugi::xml_node& node, std::string_view name) {
  for (pugi::xml_attribute attribute : node.attributes())
    if (name == attribute.name()) return attribute;
  return {};
}

struct Appender : pugi::xml_writer {
  Text text;
  void write(const void* data, std::size_t size) override {
    text.append(static_cast<const char*>(data), size);
  }
};

struct Document final : Object {
  pugi::xml_document tree;
};

}  // namespace

// An empty node drops the document, so an element that converts to false keeps no tree alive.
Xml::Xml(Ref<Object> document, const pugi::xml_node& node)
    : document_(node ? std::move(document) : nullptr), node_(node.internal_object()) {}
pugi::xml_node Xml::node() const { return pugi::xml_node(node_); }

Xml Xml::parse(std::string_view text) {
  auto document = make<Document>();
  auto result = document->tree.load_buffer(text.data(), text.size());
  pugi::xml_node root = document->tree.document_element();
  // A tree that is too deep is rejected here although the parser accepted it; the message below
  // therefore tells the two cases apart by result.
  if (result && root && mendTree(root)) return {document, root};
  note("XML not read: " + Text(result ? "no element, or nested too deep" : result.description()));
  return {};
}

Xml Xml::element(std::string_view name) {
  auto document = make<Document>();
  return {document, document->tree.append_child(Text(name).c_str())};
}

std::string_view Xml::name() const { return localName(node().name()); }

std::string_view Xml::text() const { return first() ? std::string_view() : node().text().get(); }

std::string_view Xml::operator[](std::string_view attribute) const { return find(node(), attribute).value(); }
bool Xml::has(std::string_view attribute) const { return !find(node(), attribute).empty(); }
// The fallback is for a missing attribute; one that holds other text, such as "abc", reads as 0.
i32 Xml::number(std::string_view attribute, i32 otherwise) const {
  return find(node(), attribute).as_int(otherwise);
}
double Xml::real(std::string_view attribute, double otherwise) const {
  return find(node(), attribute).as_double(otherwise);
}

std::vector<std::pair<std::string_view, std::string_view>> Xml::attributes() const {
  std::vector<std::pair<std::string_view, std::string_view>> all;
  for (pugi::xml_attribute attribute : node().attributes())
    all.emplace_back(attribute.name(), attribute.value());
  return all;
}

// The prefix is cut from the child's name but not from the argument, so name must be given without
// one.
std::vector<Xml> Xml::children(std::string_view name) const {
  std::vector<Xml> found;
  for (pugi::xml_node child : node().children())
    if (child.type() == pugi::node_element && (name.empty() || name == localName(child.name())))
      found.push_back({document_, child});
  return found;
}

Xml Xml::first(std::string_view name) const {
  for (pugi::xml_node child : node().children())
    if (child.type() == pugi::node_element && (name.empty() || name == localName(child.name())))
      return {document_, child};
  return {};
}

Xml Xml::append(std::string_view name) { return {document_, node().append_child(Text(name).c_str())}; }
// Copies the whole subtree into this document; the source stays as it is and may belong to another
// tree.
Xml Xml::append(const Xml& copied) { return {document_, node().append_copy(copied.node())}; }

Xml& Xml::set(std::string_view attribute, std::string_view value) {
  pugi::xml_attribute found = find(node(), attribute);
  // A new attribute goes after the existing ones. The Text copies supply the terminating null that
  // a string_view may lack.
  if (!found) found = node().append_attribute(Text(attribute).c_str());
  found.set_value(Text(value).c_str());
  return *this;
}

Text Xml::toText() const {
  Appender out;
  // Writes this element and its content without indentation or line breaks.
  node().print(out, "", pugi::format_raw | pugi::format_no_declaration);
  return std::move(out.text);
}

}  // namespace engine
