#pragma once
#include "engine/codec/xml.h"
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// Converts an XML document to nested tables: attributes become texts, child elements are stored under their
// names, in a list when a name repeats, and an element's own text is stored as "value".
//   Value servers = XML2Object::list(XML2Object::to(xml)["service"]["servers"]["server"]);
class XML2Object {
 public:
  static Value to(const Xml& document);  // none when there is no document
  // A single element becomes a list of one, a missing one an empty list.
  static Value list(const Value& field);
};

// Converts one element in the same way. Elements with the given names always become lists.
Value XmlToObject(const Xml& xml, std::initializer_list<std::string_view> listNames);

}  // namespace framework
