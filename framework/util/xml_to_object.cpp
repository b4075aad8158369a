/*
 * Converts an element and, by recursion, its children to a table, and reduces an element without
 * attributes and children to its text. So a child is either a table or a plain text, and callers
 * must expect both.
 */
#include "framework/util/xml_to_object.h"

namespace framework {

Value XmlToObject(const Xml& xml, const List<std::string_view>& listNames) {
  Value object = Value::table();
  for (auto [name, value] : xml.attributes()) object.set(name, value);
  for (const Xml& child : xml.children()) {
    Value item = XmlToObject(child, listNames);
    const Value& present = object[child.name()];
    bool isListed = std::find(listNames.begin(), listNames.end(), child.name()) != listNames.end();
    if (present.isList()) {
      Value(present).append(std::move(item));  // lists are shared
    } else if (isListed || !present.isNone()) {
      // A listed name starts its list with the first element, another name with the second. The
      // value already present goes first, which keeps the document's order.
      Value list = Value::list();
      if (!present.isNone()) list.append(present);
      list.append(std::move(item));
      object.set(child.name(), std::move(list));
    } else {
      object.set(child.name(), std::move(item));
    }
  }
  if (object.size() == 0) return xml.text();
  // Replaces an attribute or child that is also named "text".
  if (!xml.text().empty()) object.set("text", xml.text());
  return object;
}

}  // namespace framework
