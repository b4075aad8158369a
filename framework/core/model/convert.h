#pragma once
#include "engine/core/value.h"
#include "framework/core/model/fields.h"
#include "framework/net/socket/long.h"

namespace framework {

// Between typed fields and values of mixed kinds, both ways and all the way down.
template <class T>
Value toValue(const T& field);
template <class T>
T fromValue(const Value& value);

namespace detail {
template <class T>
inline constexpr bool kIsList = false;
template <class T>
inline constexpr bool kIsList<std::vector<T>> = true;
template <class T>
inline constexpr bool kIsRef = false;
template <class T>
inline constexpr bool kIsRef<Ref<T>> = true;
}  // namespace detail

template <class T>
Value toValue(const T& field) {
  if constexpr (std::is_same_v<T, Value>) {
    return field.clone();
  } else if constexpr (std::is_same_v<T, Long>) {
    return Value::Long{field.value};
  } else if constexpr (detail::kIsList<T>) {
    Value list = Value::list();
    for (const auto& item : field) list.append(toValue(static_cast<const typename T::value_type&>(item)));
    return list;
  } else if constexpr (detail::kIsRef<T>) {
    if constexpr (Record<std::remove_reference_t<decltype(*field)>>)
      return field ? toValue(*field) : Value{};
    else
      return Value(field);
  } else if constexpr (Record<T>) {
    Value table = Value::table();
    eachField(field, [&](std::string_view name, const auto& value) { table.set(name, toValue(value)); });
    return table;
  } else {
    return Value(field);
  }
}

template <class T>
T fromValue(const Value& value) {
  if constexpr (std::is_same_v<T, Value>) {
    return value;
  } else if constexpr (std::is_same_v<T, bool>) {
    return value.toBool();
  } else if constexpr (std::is_integral_v<T>) {
    return static_cast<T>(value.toInt64());
  } else if constexpr (std::is_floating_point_v<T>) {
    return static_cast<T>(value.toNumber());
  } else if constexpr (std::derived_from<T, Text>) {
    return value.toText();
  } else if constexpr (std::is_same_v<T, Long>) {
    return Long::of(value.toLong());
  } else if constexpr (detail::kIsList<T>) {
    T list;
    for (const Value& item : value.items()) list.push_back(fromValue<typename T::value_type>(item));
    return list;
  } else if constexpr (detail::kIsRef<T>) {
    using Target = std::remove_reference_t<decltype(*std::declval<T>())>;
    if (auto* object = value.as<Target>()) return object;
    if constexpr (Record<Target> && std::is_default_constructible_v<Target>) {
      if (value.isTable()) {
        auto made = make<Target>();
        eachField(*made, [&](std::string_view name, auto& field) {
          if (value.has(name)) field = fromValue<std::remove_reference_t<decltype(field)>>(value[name]);
        });
        return made;
      }
    }
    return {};
  } else {
    T record;
    eachField(record, [&](std::string_view name, auto& field) {
      if (value.has(name)) field = fromValue<std::remove_reference_t<decltype(field)>>(value[name]);
    });
    return record;
  }
}

template <class T>
Text toText(const T& field) {
  return toValue(field).toText();
}

}  // namespace framework
