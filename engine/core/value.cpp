/*
 * Implements the dynamic value: conversions between its kinds, and lists and tables kept in shared
 * boxes. Reads that find nothing return references to the constants below instead of failing,
 * while writes first turn a value of another kind into an empty list or table. Tables are vectors
 * in insertion order; a large one also gets an index of positions, which must be updated or
 * dropped whenever the entries change.
 */
#include "engine/core/value.h"

#include <charconv>
#include <cmath>
#include <set>

namespace engine {
namespace {
const Value NONE;
const Value::ListItems NO_ITEMS;
const std::vector<Value::Entry> NO_ENTRIES;

// Converting a double outside the range of i64 is undefined behaviour, so such numbers are clamped
// first. NaN and the infinities become 0.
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
  // This also catches negative zero, which would otherwise be written with its sign.
  if (number == 0) return "0";
  char buffer[32];
  double size = std::fabs(number);
  auto format = size >= 1e21 || size < 1e-6 ? std::chars_format::scientific : std::chars_format::fixed;
  auto end = std::to_chars(buffer, buffer + sizeof buffer, number, format).ptr;
  return {buffer, end};
}

std::optional<double> textToNumber(std::string_view text) {
  text = trim(text);
  // std::from_chars accepts no leading plus.
  if (text.starts_with('+')) text.remove_prefix(1);
  bool hex = text.starts_with("0x") || text.starts_with("0X");
  if (hex) {
    u64 number = 0;
    auto [end, error] = std::from_chars(text.data() + 2, text.data() + text.size(), number, 16);
    // Both checks are needed: the error covers missing digits and overflow, the end pointer covers
    // trailing characters, as in "0x1G".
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

// Positions of the entries, sorted by key.
struct Value::TableBox::Index {
  // Compares positions by the keys they stand for, and also a position with a bare key, so a
  // lookup needs no entry of its own. The reference is to the vector itself and therefore survives
  // its reallocation.
  struct Less {
    using is_transparent = void;
    std::string_view key(u32 place) const { return entries[place].first; }
    std::string_view key(std::string_view key) const { return key; }
    bool operator()(const auto& a, const auto& b) const { return key(a) < key(b); }
    const std::vector<Entry>& entries;
  };
  explicit Index(const std::vector<Entry>& entries) : places(Less{entries}) {
    // For a duplicate key the set keeps the position inserted first, so the index finds the same
    // entry as the linear search.
    for (u32 place = 0; place < entries.size(); ++place) places.insert(place);
  }
  std::set<u32, Less> places;
};

Value::TableBox::TableBox() = default;
Value::TableBox::~TableBox() = default;

std::size_t Value::TableBox::find(std::string_view key) const {
  constexpr std::size_t FEW = 32;
  if (entries.size() <= FEW) {
    std::size_t place = 0;
    while (place < entries.size() && entries[place].first != key) ++place;
    return place;
  }
  // Once built, the index has to match the entries: set() adds to it, and erase() drops it so that
  // a later lookup builds it anew.
  if (!index) index = std::make_unique<Index>(entries);
  const auto found = index->places.find(key);
  return found == index->places.end() ? entries.size() : *found;
}

void Value::TableBox::set(std::string_view key, Value value) {
  const std::size_t place = find(key);
  if (place < entries.size()) {
    entries[place].second = std::move(value);
    return;
  }
  // The entry must exist before its position goes into the index, because the comparison reads the
  // key from the entries. The position is the old size, which find() returned for the missing key.
  entries.emplace_back(key, std::move(value));
  if (index) index->places.insert(static_cast<u32>(place));
}

Value Value::table(std::initializer_list<Entry> entries) {
  Value value;
  auto box = make<TableBox>();
  box->entries = entries;
  value.data_ = std::move(box);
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
      // Whole numbers are parsed directly, since a double would round those beyond 2^53. The rest
      // goes through double: "7.9" gives 7, "0x10" gives 16, and a number too large for i64 is
      // clamped.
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
    // The remaining kinds go through toInt64(), so true gives 1, and none, lists, tables and
    // objects give 0.
    default: return static_cast<double>(toInt64());
  }
}

u64 Value::toLong() const {
  if (auto* value = std::get_if<Long>(&data_)) return value->value;
  if (auto* value = text()) {
    u64 number = 0;
    // Parsed as unsigned first, so that ids above INT64_MAX keep their value. Texts with spaces, a
    // sign or a fraction fail here and take the way through toInt64().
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
      // The address tells the first item, which gets no comma. Nested lists are flattened: 1 and a
      // list of 2 and 3 give "1,2,3".
      for (const Value& item : items()) text += (&item == items().data() ? "" : ",") + item.toText();
      return text;
    }
    default: return "[object]";
  }
}

std::size_t Value::size() const { return isTable() ? entries().size() : items().size(); }
const Value& Value::at(std::size_t index) const& { return index < items().size() ? items()[index] : NONE; }
const Value::ListItems& Value::items() const& {
  auto* box = std::get_if<Ref<ListBox>>(&data_);
  return box ? (*box)->items : NO_ITEMS;
}
// An existing list is changed in place, which all values sharing its box see. Any other content is
// replaced, and then only this value refers to the new list.
Value::ListItems& Value::writableList() {
  if (!isList()) *this = list();
  return std::get<Ref<ListBox>>(data_)->items;
}
void Value::append(Value value) { writableList().push_back(std::move(value)); }
void Value::setAt(std::size_t index, Value value) {
  ListItems& items = writableList();
  // The gap is filled with none: setting index 3 in a list of one item leaves items 1 and 2 as
  // none.
  if (index >= items.size()) items.resize(index + 1);
  items[index] = std::move(value);
}

const std::vector<Value::Entry>& Value::entries() const& {
  auto* box = std::get_if<Ref<TableBox>>(&data_);
  return box ? (*box)->entries : NO_ENTRIES;
}
const Value& Value::operator[](std::string_view key) const& {
  const auto* box = std::get_if<Ref<TableBox>>(&data_);
  const std::size_t place = box ? (*box)->find(key) : 0;
  return box && place < (*box)->entries.size() ? (*box)->entries[place].second : NONE;
}
bool Value::has(std::string_view key) const {
  const auto* box = std::get_if<Ref<TableBox>>(&data_);
  return box && (*box)->find(key) < (*box)->entries.size();
}
Value& Value::set(std::string_view key, Value value) {
  if (!isTable()) *this = table();
  std::get<Ref<TableBox>>(data_)->set(key, std::move(value));
  return *this;
}
bool Value::erase(std::string_view key) {
  if (!isTable()) return false;
  TableBox& box = *std::get<Ref<TableBox>>(data_);
  // Erasing shifts the later entries, so the stored positions would be wrong.
  box.index = nullptr;
  return std::erase_if(box.entries, [&](const Entry& entry) { return entry.first == key; }) > 0;
}

Object* Value::object() const {
  auto* object = std::get_if<Ref<Object>>(&data_);
  return object ? object->get() : nullptr;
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
  // Objects are not copied: the clone refers to the same one.
  return *this;
}

bool operator==(const Value& a, const Value& b) {
  // 1 and 1.0 are equal although their kinds differ. Otherwise the kinds must match, so a Long of
  // 7 does not equal the Int 7.
  if (a.isNumber() && b.isNumber() && a.kind() != b.kind()) return a.toNumber() == b.toNumber();
  return a.data_ == b.data_;
}

}  // namespace engine
