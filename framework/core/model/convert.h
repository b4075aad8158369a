#pragma once
#include "engine/core/value.h"
#include "framework/core/model/fields.h"
#include "framework/core/model/long.h"

namespace framework {

// Converts between typed fields and dynamic Values, recursively in both directions. A type without an
// equivalent Value, such as a function, becomes an empty Value.
template <class T>
Value toValue(const T& field) {
  if constexpr (std::is_same_v<T, Value>) {
    return field.clone();
  } else if constexpr (std::is_same_v<T, Long>) {
    return Value::Long{field.value};
  } else if constexpr (ListField<T>) {
    Value list = Value::list();
    for (const typename T::value_type& item : field) list.append(toValue(item));
    return list;
  } else if constexpr (std::is_base_of_v<Model, T>) {
    return field.source();
  } else if constexpr (Record<T>) {
    Value table = Value::table();
    eachField(field, [&](std::string_view name, const auto& value) { table.set(name, toValue(value)); });
    return table;
  } else if constexpr (RecordRef<T>) {
    return field ? toValue(*field) : Value{};
  } else if constexpr (requires { typename T::Plain; }) {
    return Value(static_cast<typename T::Plain>(field));
  } else if constexpr (std::is_constructible_v<Value, const T&>) {
    return Value(field);
  } else {
    return {};
  }
}

// Sets the record's fields that the table has an entry for; the others keep their values.
template <Record T>
void fill(T& record, const Value& table);

template <class T>
T fromValue(const Value& value) {
  if constexpr (std::is_same_v<T, Value>) {
    return value;
  } else if constexpr (std::is_same_v<T, bool>) {
    return value.toBool();
  } else if constexpr (requires { typename T::Plain; }) {
    return fromValue<typename T::Plain>(value);
  } else if constexpr (std::is_integral_v<T>) {
    return static_cast<T>(value.toInt64());
  } else if constexpr (std::is_floating_point_v<T>) {
    return static_cast<T>(value.toNumber());
  } else if constexpr (std::derived_from<T, Text>) {
    return value.toText();
  } else if constexpr (std::is_same_v<T, Long>) {
    return Long::of(value.toLong());
  } else if constexpr (ListField<T>) {
    T list;
    for (const Value& item : value.items()) list.push_back(fromValue<typename T::value_type>(item));
    return list;
  } else if constexpr (RefField<T>) {
    using Target = Pointee<T>;
    if constexpr (Record<Target> && std::is_default_constructible_v<Target>) {
      if (value.isTable()) {
        auto made = make<Target>();
        fill(*made, value);
        return made;
      }
    }
    return value.as<Target>();
  } else {
    T made{};
    if constexpr (Record<T>) fill(made, value);
    return made;
  }
}

template <Record T>
void fill(T& record, const Value& table) {
  eachField(record, [&](std::string_view name, auto& field) {
    if (table.has(name)) field = fromValue<std::remove_reference_t<decltype(field)>>(table[name]);
  });
}

// Makes a deep copy.
template <class T>
T deepCopy(const T& field) {
  if constexpr (std::is_same_v<T, Value>) {
    return field.clone();
  } else if constexpr (ListField<T>) {
    T list;
    list.reserve(field.size());
    for (const typename T::value_type& item : field) list.push_back(deepCopy(item));
    return list;
  } else if constexpr (RecordRef<T>) {
    return field ? field->clone() : nullptr;
  } else {
    T copy = field;
    if constexpr (Record<T>) copy.withFields([](auto&... fields) { ((fields = deepCopy(fields)), ...); });
    return copy;
  }
}

template <class Later, class T>
auto cloneOf(const T& record) {
  if constexpr (std::is_base_of_v<Object, T>) {
    auto copy = make<T>(record);
    copy->withFields([](auto&... fields) { ((fields = deepCopy(fields)), ...); });
    return copy;
  } else {
    return deepCopy(record);
  }
}

}  // namespace framework
