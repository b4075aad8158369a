#pragma once
#include "engine/codec/xml.h"
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// A document as nested tables: attributes are texts, child elements stand under their names and become a list
// where a name repeats, and an element's own text is its "value".
//   Value servers = XML2Object::list(XML2Object::to(xml)["service"]["servers"]["server"]);
class XML2Object {
 public:
  static Value to(const Xml& document);   // none without a document
  static Value list(const Value& field);  // a lone element is a list of one, a missing one an empty list
};

// One element in the same form; those of the given names become lists, also single ones.
Value XmlToObject(const Xml& xml, std::initializer_list<std::string_view> listNames);

}  // namespace framework
