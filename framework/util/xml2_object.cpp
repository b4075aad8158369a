#include "framework/util/xml2_object.h"

namespace framework {
namespace {

void addTo(Value& parent, const Xml& element) {
  auto attributes = element.attributes();
  auto children = element.children();
  Value value = Value::table();
  for (auto [name, text] : attributes) value.set(name, text);
  if (children.empty() && (!element.text().empty() || !value.has("value")))
    value.set("value", element.text());
  if (attributes.empty() && children.empty() && element.text().empty()) value = "";
  for (const Xml& child : children) addTo(value, child);

  const Value present = parent[element.name()];
  if (present.isNone())
    parent.set(element.name(), std::move(value));
  else if (present.isList())
    Value(present).append(std::move(value));  // lists are shared
  else
    parent.set(element.name(), Value::list({present, std::move(value)}));
}

}  // namespace

Value XML2Object::to(const Xml& document) {
  if (!document) return {};
  Value tree = Value::table();
  addTo(tree, document);
  return tree;
}

Value XML2Object::list(const Value& field) {
  if (field.isList()) return field;
  return field.isNone() ? Value::list() : Value::list({field});
}

}  // namespace framework
