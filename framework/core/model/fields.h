#pragma once
#include <array>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/core/object.h"

namespace framework {

// A record names its fields once, in wire order; decoding, encoding, copying, binding and access by name
// follow from that. The C++ types are the wire widths.
//   struct BonusInfoData {
//     i16 bonusType = 0;
//     i32 bonusValue = 0;
//     Text extraInfo;
//     FIELDS(bonusType, bonusValue, extraInfo)
//   };
// A record that forgets a member does not compile. What a Model leaves out is the client's own: it is copied,
// and nothing else; a plain record that has such members says so with KEEPS_ITS_OWN. A derived model puts its
// base first:
//   FIELDS_AFTER(HeroData, trainTime, trainType)
#define FIELDS(...)                                                       \
  template <class Use>                                                    \
  decltype(auto) withFields(Use&& use) {                                  \
    return use(__VA_ARGS__);                                              \
  }                                                                       \
  template <class Use>                                                    \
  decltype(auto) withFields(Use&& use) const {                            \
    return use(__VA_ARGS__);                                              \
  }                                                                       \
  static constexpr auto fieldNames() { return FIELD_NAMES(__VA_ARGS__); } \
  template <class Self>                                                   \
  static void nameAllMembers(const Self& theRecord) {                     \
    if constexpr (!::framework::KeepsItsOwn<Self>) {                      \
      [[maybe_unused]] const auto& [__VA_ARGS__] = theRecord;             \
    }                                                                     \
  }                                                                       \
  FIELD_ACCESS
#define FIELDS_AFTER(Base, ...)                                                                              \
  template <class Use>                                                                                       \
  decltype(auto) withFields(Use&& use) {                                                                     \
    return Base::withFields([&](auto&... before) -> decltype(auto) { return use(before..., __VA_ARGS__); }); \
  }                                                                                                          \
  template <class Use>                                                                                       \
  decltype(auto) withFields(Use&& use) const {                                                               \
    return Base::withFields([&](auto&... before) -> decltype(auto) { return use(before..., __VA_ARGS__); }); \
  }                                                                                                          \
  static constexpr auto fieldNames() {                                                                       \
    return ::framework::joinNames(Base::fieldNames(), FIELD_NAMES(__VA_ARGS__));                             \
  }                                                                                                          \
  FIELD_ACCESS

#define FIELD_NAMES(...) ::framework::splitNames<::framework::countNames(#__VA_ARGS__)>(#__VA_ARGS__)
// A Model's own properties by name; a plain record needs none. And a copy that shares nothing.
#define FIELD_ACCESS                                              \
  std::span<const ::framework::Property> declaredFields() const { \
    using Self = std::remove_cvref_t<decltype(*this)>;            \
    Self::nameAllMembers(*this);                                  \
    if constexpr (std::is_base_of_v<::framework::Model, Self>)    \
      return ::framework::propertiesOf(*this);                    \
    else                                                          \
      return {};                                                  \
  }                                                               \
  template <class Later = void>                                   \
  auto clone() const {                                            \
    return ::framework::cloneOf<Later>(*this);                    \
  }

class Model;
template <class T>
concept KeepsItsOwn = std::is_base_of_v<Model, T> || requires {
  typename T::KEEPS_ITS_OWN;
};
struct PropertyType;
struct Property {
  std::string_view name;
  std::ptrdiff_t offset;  // in the model
  const PropertyType* type;
};
template <class T>
std::span<const Property> propertiesOf(const T& model);
template <class Later, class T>
auto cloneOf(const T& record);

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
concept Record = requires {
  std::remove_const_t<T>::fieldNames();
};
// Kinds of fields.
template <class T>
concept ListField = std::same_as<T, std::vector<typename T::value_type>>;
template <class T>
using Pointee = std::remove_reference_t<decltype(*std::declval<T&>())>;
template <class T>
concept RefField = std::same_as<T, engine::Ref<Pointee<T>>>;
template <class T>
concept RecordRef = RefField<T> && Record<Pointee<T>>;

// Calls visit(name, field) for each field.
template <class T, class Visit>
void eachField(T& record, Visit&& visit) {
  constexpr auto names = std::remove_const_t<T>::fieldNames();
  record.withFields([&](auto&... fields) {
    [[maybe_unused]] std::size_t i = 0;
    (visit(names[i++], fields), ...);
  });
}

}  // namespace framework
