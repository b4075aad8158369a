/*
 * Turns XML elements into nested tables by two functions that call each other: read builds the
 * value of one element, and addTo stores it in the parent under the element's name. The public
 * functions differ in where they start and in which names are made lists from the first element
 * on.
 */
#include "framework/util/xml2_object.h"

namespace framework {
namespace {

using Names = std::span<const std::string_view>;

Value read(const Xml& element, Names lists);

// The first "server" is stored as it is, the second turns the field into a list of both, and later
// ones are appended. An attribute with the same name counts as present and becomes the first item.
void addTo(Value& parent, const Xml& element, Names lists) {
  bool isListed = std::find(lists.begin(), lists.end(), element.name()) != lists.end();
  Value value = read(element, lists);
  const Value present = parent[element.name()];
  if (present.isList())
    // This changes the existing list, because lists are shared references.
    Value(present).append(std::move(value));
  else if (!present.isNone())
    parent.set(element.name(), Value::list({present, std::move(value)}));
  else
    parent.set(element.name(), isListed ? Value::list({std::move(value)}) : std::move(value));
}

Value read(const Xml& element, Names lists) {
  auto attributes = element.attributes();
  auto children = element.children();
  // An element that holds nothing becomes the empty text, not an empty table.
  if (attributes.empty() && children.empty() && element.text().empty()) return "";
  Value value = Value::table();
  for (auto [name, text] : attributes) value.set(name, text);
  // Without children "value" is present even when the text is empty, unless an attribute has that
  // name; a text that is not empty replaces such an attribute. With children the element's own
  // text is left out.
  if (children.empty() && (!element.text().empty() || !value.has("value")))
    value.set("value", element.text());
  for (const Xml& child : children) addTo(value, child, lists);
  return value;
}

}  // namespace

Value XML2Object::to(const Xml& document) {
  if (!document) return {};
  // The root is stored under its own name, so callers index by that name first.
  Value tree = Value::table();
  addTo(tree, document, {});
  return tree;
}

Value XML2Object::list(const Value& field) {
  // The list itself is returned, so appending to the result also changes the tree.
  if (field.isList()) return field;
  return field.isNone() ? Value::list() : Value::list({field});
}

Value XmlToObject(const Xml& xml, std::initializer_list<std::string_view> listNames) {
  return read(xml, listNames);
}

}  // namespace framework
