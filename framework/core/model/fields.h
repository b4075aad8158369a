#pragma once
#include <array>
#include <string_view>
#include <tuple>

#include "engine/core/types.h"

namespace framework {

// A record names its fields once, in wire order; decoding, encoding, copying, binding and access by name follow
// from that. The C++ types are the wire widths.
//   struct BonusInfoData {
//     i16 bonusType = 0;
//     i32 bonusValue = 0;
//     Text extraInfo;
//     FIELDS(bonusType, bonusValue, extraInfo)
//   };
// A derived record puts its base first:  FIELDS_AFTER(HeroData, trainTime, trainType)
#define FIELDS(...)                                                       \
  auto fields() { return std::tie(__VA_ARGS__); }                         \
  auto fields() const { return std::tie(__VA_ARGS__); }                   \
  static constexpr auto fieldNames() {                                    \
    return ::framework::splitNames<::framework::countNames(#__VA_ARGS__)>(#__VA_ARGS__); \
  }
#define FIELDS_AFTER(Base, ...)                                                                          \
  auto fields() { return std::tuple_cat(Base::fields(), std::tie(__VA_ARGS__)); }                        \
  auto fields() const { return std::tuple_cat(Base::fields(), std::tie(__VA_ARGS__)); }                  \
  static constexpr auto fieldNames() {                                                                   \
    return ::framework::joinNames(                                                                       \
        Base::fieldNames(), ::framework::splitNames<::framework::countNames(#__VA_ARGS__)>(#__VA_ARGS__)); \
  }

constexpr std::size_t countNames(std::string_view names) {
  std::size_t count = names.empty() ? 0 : 1;
  for (char c : names) count += c == ',';
  return count;
}

template <std::size_t N>
constexpr std::array<std::string_view, N> splitNames(std::string_view names) {
  std::array<std::string_view, N> split{};
  for (auto& name : split) {
    while (!names.empty() && (names.front() == ' ' || names.front() == ',')) names.remove_prefix(1);
    name = names.substr(0, names.find_first_of(" ,"));
    names.remove_prefix(name.size());
  }
  return split;
}

template <std::size_t A, std::size_t B>
constexpr std::array<std::string_view, A + B> joinNames(const std::array<std::string_view, A>& a,
                                                        const std::array<std::string_view, B>& b) {
  std::array<std::string_view, A + B> joined{};
  for (std::size_t i = 0; i < A; ++i) joined[i] = a[i];
  for (std::size_t i = 0; i < B; ++i) joined[A + i] = b[i];
  return joined;
}

template <class T>
concept Record = requires(T& record) {
  record.fields();
  T::fieldNames();
};

// Calls visit(name, field) for each field.
template <class T, class Visit>
void eachField(T& record, Visit&& visit) {
  constexpr auto names = std::remove_const_t<T>::fieldNames();
  std::apply(
      [&](auto&... fields) {
        std::size_t i = 0;
        (visit(names[i++], fields), ...);
      },
      record.fields());
}

}  // namespace framework
