#pragma once
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/object.h"

namespace pugi {
class xml_node;
struct xml_node_struct;
}  // namespace pugi

namespace engine {

// An element of an XML tree. The tree exists as long as any of its elements. Missing attributes and elements
// read as an empty text, 0, or an element that converts to false.
//   Xml list = Xml::parse(text);
//   for (Xml app : list.first("appMap").children("app")) if (app["bundleID"] == id) ...
class Xml {
 public:
  Xml() = default;
  static Xml parse(std::string_view text);  // returns the root; false, with a log line, if the text is no XML
  static Xml element(std::string_view name);

  explicit operator bool() const { return node_ != nullptr; }
  std::string_view name() const;  // without the namespace prefix
  std::string_view text() const;  // the text content; empty if there are child elements

  std::string_view operator[](std::string_view attribute) const;
  bool has(std::string_view attribute) const;
  i32 number(std::string_view attribute, i32 otherwise = 0) const;
  double real(std::string_view attribute, double otherwise = 0) const;
  std::vector<std::pair<std::string_view, std::string_view>> attributes() const;

  // All child elements, or those of a name, in order.
  std::vector<Xml> children(std::string_view name = {}) const;
  Xml first(std::string_view name = {}) const;

  Xml append(std::string_view name);
  Xml append(const Xml& copied);
  Xml& set(std::string_view attribute, std::string_view value);
  Text toText() const;

  bool operator==(const Xml& other) const { return node_ == other.node_; }

 private:
  Xml(Ref<Object> document, const pugi::xml_node& node);
  pugi::xml_node node() const;
  Ref<Object> document_;
  pugi::xml_node_struct* node_ = nullptr;
};

}  // namespace engine
