/*
 * Converts between JSON text and trees of Value. For reading, the parser calls Builder, which
 * keeps the open lists and tables on a stack of its own and adds finished values to the innermost
 * one. For writing, Writer walks the tree recursively and appends to one text. Both give up beyond
 * the same depth, the reader by returning false and the writer by throwing.
 */
#include "engine/codec/json.h"

#include <nlohmann/json.hpp>

#include "engine/core/utf8.h"

namespace engine {
namespace {

constexpr std::size_t DEEPEST = 200;

// Builds values while the parser reads. Not recursive, so that deeply nested text cannot overflow the stack.
class Builder {
 public:
  Value root;

  bool null() { return add({}); }
  bool boolean(bool value) { return add(value); }
  bool number_integer(i64 value) { return add(value); }
  bool number_unsigned(u64 value) {
    // 9223372036854775807 still becomes a plain integer; one more becomes a Long.
    return add(value > INT64_MAX ? Value(Value::Long{value}) : Value(static_cast<i64>(value)));
  }
  bool number_float(double value, const std::string&) { return add(value); }
  bool string(std::string& value) { return add(madeWhole(std::move(value))); }
  bool binary(nlohmann::json::binary_t&) { return false; }
  bool start_object(std::size_t) { return open(Value::table()); }
  bool start_array(std::size_t) { return open(Value::list()); }
  bool end_object() { return open_.pop_back(), true; }
  bool end_array() { return open_.pop_back(), true; }
  bool key(std::string& key) { return key_ = madeWhole(std::move(key)), true; }
  bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception&) { return false; }

 private:
  // Without an open container the value is the root. In a table it goes under the key read last;
  // one key_ is enough, because a nested table is added to its parent before its own keys replace
  // it.
  bool add(Value value) {
    if (open_.empty())
      root = std::move(value);
    else if (open_.back().isList())
      open_.back().append(std::move(value));
    else
      open_.back().set(key_, std::move(value));
    return true;
  }
  // Relies on copies of a Value sharing one list or table: later items are added through the copy
  // on the stack and must show up in the parent.
  bool open(Value value) {
    add(value);
    open_.push_back(std::move(value));
    return open_.size() <= DEEPEST;
  }
  std::vector<Value> open_;
  Text key_;
};

Text quoted(const Text& text) {
  // Invalid UTF-8 is written as the replacement character, where the library's default would
  // throw.
  return nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

struct Writer {
  Value (*longForm)(Value::Long);
  Text out;
  std::size_t depth = 0;

  void write(const Value& value) {
    switch (value.kind()) {
      case Value::Kind::Bool:
      case Value::Kind::Int: out += value.toText(); break;
      case Value::Kind::Number: out += std::isfinite(value.toNumber()) ? value.toText() : "null"; break;
      case Value::Kind::Long:
        // The converted value passes through write again, so it may be a text or a table. It must
        // not be a Long, which would be converted again and again.
        if (longForm)
          write(longForm({value.toLong()}));
        else
          out += value.toText();
        break;
      case Value::Kind::Text: out += quoted(*value.text()); break;
      case Value::Kind::List:
        group('[', value.items(), ']', [this](const Value& item) { write(item); });
        break;
      case Value::Kind::Table:
        group('{', value.entries(), '}', [this](const Value::Entry& entry) {
          (out += quoted(entry.first)) += ':';
          write(entry.second);
        });
        break;
      default: out += "null";
    }
  }

  template <class Items, class Each>
  void group(char first, const Items& items, char last, Each each) {
    // Level 201 throws, which stops a list that holds itself before the stack overflows. The depth
    // is not restored then, so a Writer is of no use after an exception.
    if (++depth > DEEPEST) throw std::invalid_argument("JSON: nested too deep, or holding itself.");
    out += first;
    for (const auto& item : items) {
      // The first item is known by its address, so items must lie in contiguous memory.
      if (&item != items.data()) out += ',';
      each(item);
    }
    out += last;
    --depth;
  }
};

}  // namespace

std::optional<Value> parseJson(std::string_view text) {
  Builder builder;
  if (!nlohmann::json::sax_parse(text.begin(), text.end(), &builder)) return {};
  return std::move(builder.root);
}

Text writeJson(const Value& value, Value (*longForm)(Value::Long)) {
  Writer writer{longForm, {}};
  writer.write(value);
  return std::move(writer.out);
}

}  // namespace engine
