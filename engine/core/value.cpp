#include "engine/core/value.h"

#include <charconv>
#include <cmath>

namespace engine {
namespace {
const Value kNone;
const Value::ListItems kNoItems;
const std::vector<Value::Entry> kNoEntries;

i64 truncate(double number) {
  if (!std::isfinite(number)) return 0;
  if (number >= 9.2233720368547758e18) return INT64_MAX;
  if (number <= -9.2233720368547758e18) return INT64_MIN;
  return static_cast<i64>(number);
}
std::string_view trim(std::string_view text) {
  auto isSpace = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  while (!text.empty() && isSpace(text.front())) text.remove_prefix(1);
  while (!text.empty() && isSpace(text.back())) text.remove_suffix(1);
  return text;
}
}  // namespace

Text numberToText(double number) {
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
  if (number == 0) return "0";
  char buffer[32];
  double size = std::fabs(number);
  auto format = size >= 1e21 || size < 1e-6 ? std::chars_format::scientific : std::chars_format::fixed;
  auto end = std::to_chars(buffer, buffer + sizeof buffer, number, format).ptr;
  return {buffer, end};
}

std::optional<double> textToNumber(std::string_view text) {
  text = trim(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  bool hex = text.starts_with("0x") || text.starts_with("0X");
  if (hex) {
    u64 number = 0;
    auto [end, error] = std::from_chars(text.data() + 2, text.data() + text.size(), number, 16);
    if (error != std::errc{} || end != text.data() + text.size()) return {};
    return static_cast<double>(number);
  }
  double number = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc{} || end != text.data() + text.size()) return {};
  return number;
}

Value Value::list(ListItems items) {
  Value value;
  auto box = make<ListBox>();
  box->items = std::move(items);
  value.data_ = std::move(box);
  return value;
}

Value Value::table(std::initializer_list<Entry> entries) {
  Value value;
  auto box = make<TableBox>();
  box->entries = entries;
  value.data_ = std::move(box);
  return value;
}

Value Value::function(Function function) {
  Value value;
  if (function) value.data_ = make<Boxed<Function>>(std::move(function));
  return value;
}

bool Value::toBool() const {
  switch (kind()) {
    case Kind::None: return false;
    case Kind::Bool: return std::get<bool>(data_);
    case Kind::Int: return std::get<i64>(data_) != 0;
    case Kind::Number: return std::get<double>(data_) != 0 && !std::isnan(std::get<double>(data_));
    case Kind::Text: return !std::get<Text>(data_).empty();
    default: return true;
  }
}

i64 Value::toInt64() const {
  switch (kind()) {
    case Kind::Bool: return std::get<bool>(data_);
    case Kind::Int: return std::get<i64>(data_);
    case Kind::Number: return truncate(std::get<double>(data_));
    case Kind::Long: return static_cast<i64>(std::get<Long>(data_).value);
    case Kind::Text: {
      std::string_view text = trim(std::get<Text>(data_));
      i64 number = 0;
      auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
      if (error == std::errc{} && end == text.data() + text.size()) return number;
      return truncate(textToNumber(text).value_or(0));
    }
    default: return 0;
  }
}

double Value::toNumber() const {
  switch (kind()) {
    case Kind::Number: return std::get<double>(data_);
    case Kind::Text: return textToNumber(std::get<Text>(data_)).value_or(0);
    case Kind::Long: return static_cast<double>(std::get<Long>(data_).value);
    default: return static_cast<double>(toInt64());
  }
}

u64 Value::toLong() const {
  if (auto* value = std::get_if<Long>(&data_)) return value->value;
  if (auto* value = text()) {
    u64 number = 0;
    auto [end, error] = std::from_chars(value->data(), value->data() + value->size(), number);
    if (error == std::errc{} && end == value->data() + value->size()) return number;
  }
  return static_cast<u64>(toInt64());
}

Text Value::toText() const {
  switch (kind()) {
    case Kind::None: return {};
    case Kind::Bool: return std::get<bool>(data_) ? "true" : "false";
    case Kind::Int: return std::to_string(std::get<i64>(data_));
    case Kind::Number: return numberToText(std::get<double>(data_));
    case Kind::Long: return std::to_string(std::get<Long>(data_).value);
    case Kind::Text: return std::get<Text>(data_);
    case Kind::List: {
      Text text;
      for (const Value& item : items()) text += (&item == items().data() ? "" : ",") + item.toText();
      return text;
    }
    default: return "[object]";
  }
}

std::size_t Value::size() const { return isTable() ? entries().size() : items().size(); }
const Value& Value::at(std::size_t index) const& { return index < items().size() ? items()[index] : kNone; }
const Value::ListItems& Value::items() const& {
  auto* box = std::get_if<Ref<ListBox>>(&data_);
  return box ? (*box)->items : kNoItems;
}
Value::ListItems& Value::writableList() {
  if (!isList()) *this = list();
  return std::get<Ref<ListBox>>(data_)->items;
}
void Value::append(Value value) { writableList().push_back(std::move(value)); }
void Value::setAt(std::size_t index, Value value) {
  ListItems& items = writableList();
  if (index >= items.size()) items.resize(index + 1);
  items[index] = std::move(value);
}
void Value::removeAt(std::size_t index) {
  ListItems& items = writableList();
  if (index < items.size()) items.erase(items.begin() + static_cast<std::ptrdiff_t>(index));
}

const std::vector<Value::Entry>& Value::entries() const& {
  auto* box = std::get_if<Ref<TableBox>>(&data_);
  return box ? (*box)->entries : kNoEntries;
}
const Value& Value::operator[](std::string_view key) const& {
  for (const Entry& entry : entries())
    if (entry.first == key) return entry.second;
  return kNone;
}
bool Value::has(std::string_view key) const {
  return std::any_of(entries().begin(), entries().end(), [&](const Entry& e) { return e.first == key; });
}
Value& Value::set(std::string_view key, Value value) {
  if (!isTable()) *this = table();
  auto& entries = std::get<Ref<TableBox>>(data_)->entries;
  for (Entry& entry : entries)
    if (entry.first == key) {
      entry.second = std::move(value);
      return *this;
    }
  entries.emplace_back(key, std::move(value));
  return *this;
}
bool Value::erase(std::string_view key) {
  if (!isTable()) return false;
  return std::erase_if(std::get<Ref<TableBox>>(data_)->entries,
                       [&](const Entry& entry) { return entry.first == key; }) > 0;
}

Object* Value::object() const {
  auto* object = std::get_if<Ref<Object>>(&data_);
  return object ? object->get() : nullptr;
}

Value Value::call(const ListItems& arguments) const {
  auto* box = std::get_if<Ref<Boxed<Function>>>(&data_);
  if (!box) return {};
  Ref<Boxed<Function>> running = *box;  // the call may replace this value
  return running->value(arguments);
}

Value Value::clone() const {
  if (isList()) {
    Value copy = list();
    for (const Value& item : items()) copy.append(item.clone());
    return copy;
  }
  if (isTable()) {
    Value copy = table();
    for (const auto& [key, value] : entries()) copy.set(key, value.clone());
    return copy;
  }
  return *this;
}

bool operator==(const Value& a, const Value& b) {
  if (a.isNumber() && b.isNumber() && a.kind() != b.kind()) return a.toNumber() == b.toNumber();
  return a.data_ == b.data_;
}

}  // namespace engine
