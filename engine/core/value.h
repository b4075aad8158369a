#pragma once
#include <concepts>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <variant>

#include "engine/core/object.h"
#include "engine/core/types.h"

namespace engine {

class Value;

// Wraps a value of any type as an object, so that a Value can hold it.
template <class T>
class Boxed final : public Object {
 public:
  explicit Boxed(T value) : value(std::move(value)) {}
  T value;
};

// A dynamically typed value: window arguments, JSON extras, stored settings. Lists and tables are reference
// types: copying a Value shares them, clone() makes a deep copy.
//   Value data = Value::table({{"id", 7}, {"name", "Cao"}});
//   int id = data["id"].toInt();            // conversions never fail; a missing entry is none
//   HeroData* hero = data.as<HeroData>();   // none when it holds something else
class Value {
 public:
  using ListItems = std::vector<Value>;
  using Entry = std::pair<Text, Value>;  // tables keep insertion order
  enum class Kind { None, Bool, Int, Number, Long, Text, List, Table, Object };
  struct Long {  // an unsigned 64-bit id or time
    u64 value;
    bool operator==(const Long&) const = default;
  };

  Value() = default;
  Value(std::nullptr_t) {}
  Value(bool value) : data_(value) {}
  template <std::signed_integral T>
  Value(T value) : data_(static_cast<i64>(value)) {}
  template <std::unsigned_integral T>
  requires(!std::same_as<T, bool>) Value(T value) : data_(static_cast<i64>(value)) {}
  template <std::floating_point T>
  Value(T value) : data_(static_cast<double>(value)) {}
  Value(Long value) : data_(value) {}
  Value(const char* value) : data_(Text(value)) {}
  Value(std::string_view value) : data_(Text(value)) {}
  Value(Text value) : data_(std::move(value)) {}
  template <std::derived_from<Object> T>
  Value(T* value) {
    if (value) data_.template emplace<Ref<Object>>(value);
  }
  template <std::derived_from<Object> T>
  Value(const Ref<T>& value) : Value(value.get()) {}
  static Value list(ListItems items = {});
  static Value table(std::initializer_list<Entry> entries = {});
  template <class T>
  static Value box(T value) {
    return Value(make<Boxed<T>>(std::move(value)));
  }

  Kind kind() const { return static_cast<Kind>(data_.index()); }
  bool isNone() const { return kind() == Kind::None; }
  bool isNumber() const { return kind() == Kind::Int || kind() == Kind::Number; }
  bool isText() const { return kind() == Kind::Text; }
  bool isList() const { return kind() == Kind::List; }
  bool isTable() const { return kind() == Kind::Table; }
  explicit operator bool() const { return toBool(); }

  bool toBool() const;  // false for none, 0, NaN and the empty text
  i64 toInt64() const;  // parses texts; 0 for everything else
  i32 toInt() const { return static_cast<i32>(toInt64()); }
  double toNumber() const;
  u64 toLong() const;
  Text toText() const;  // "" for none
  const Text* text() const& { return std::get_if<Text>(&data_); }
  const Text* text() const&& = delete;

  // Lists. Reading beyond the end returns none, writing there extends the list.
  std::size_t size() const;  // number of entries of a list or table
  const Value& at(std::size_t index) const&;
  const ListItems& items() const&;
  void append(Value value);
  void setAt(std::size_t index, Value value);

  // Tables.
  const Value& operator[](std::string_view key) const&;
  const Value& operator[](const char* key) const& { return (*this)[std::string_view(key)]; }
  bool has(std::string_view key) const;
  const std::vector<Entry>& entries() const&;
  Value& set(std::string_view key, Value value);  // turns none into a table; returns *this
  bool erase(std::string_view key);

  // Called on a temporary, these return copies, so that a loop over parse(text)["list"].items() stays valid.
  Value at(std::size_t index) const&& { return at(index); }
  ListItems items() const&& { return items(); }
  Value operator[](std::string_view key) const&& { return (*this)[key]; }
  Value operator[](const char* key) const&& { return (*this)[key]; }
  std::vector<Entry> entries() const&& { return entries(); }

  Object* object() const;
  template <class T>
  T* as() const {
    if constexpr (std::derived_from<T, Object>) {
      return dynamic_cast<T*>(object());
    } else {
      auto* box = dynamic_cast<Boxed<T>*>(object());
      return box ? &box->value : nullptr;
    }
  }

  Value clone() const;
  // True for the same number, text or flag, or the same object. NaN never equals anything.
  friend bool operator==(const Value& a, const Value& b);

 private:
  struct ListBox final : Object {
    ListItems items;
  };
  struct TableBox final : Object {
    TableBox();
    ~TableBox() override;
    std::size_t find(std::string_view key) const;  // its position, or the number of entries if it is missing
    void set(std::string_view key, Value value);
    std::vector<Entry> entries;
    struct Index;
    mutable std::unique_ptr<Index> index;  // built for a large table at the first lookup
  };
  ListItems& writableList();
  std::variant<std::monostate, bool, i64, double, Long, Text, Ref<ListBox>, Ref<TableBox>, Ref<Object>> data_;
};

Text numberToText(double number);                           // 3, 0.5, 1e+21, NaN
std::optional<double> textToNumber(std::string_view text);  // none unless the whole text is a number

}  // namespace engine
