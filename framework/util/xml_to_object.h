#pragma once
#include "engine/codec/xml.h"
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// An element as a table of its attributes and children. Elements of the given names become lists, also single
// ones; one that holds nothing but a text becomes that text.
Value XmlToObject(const Xml& xml, const List<std::string_view>& listNames);

}  // namespace framework
