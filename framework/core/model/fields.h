#pragma once
#include <array>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/core/object.h"

namespace framework {

// FIELDS lists the fields of a record once, in the order of the network protocol. Decoding, encoding,
// copying, binding and access by name are all derived from this list. The C++ types determine the size on the
// wire.
//   struct BonusInfoData {
//     i16 bonusType = 0;
//     i32 bonusValue = 0;
//     Text extraInfo;
//     FIELDS(bonusType, bonusValue, extraInfo)
//   };
// A plain record that leaves out a member does not compile, unless it is marked with KEEPS_ITS_OWN. In a
// Model, members that are not listed are local to the client: they are copied, but not transferred, bound or
// found by name. A derived model names its base first:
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
// Adds declaredFields(), through which a Model's fields are accessed by name, and clone(), which makes a deep
// copy.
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
  std::ptrdiff_t offset;  // offset inside the model
  const PropertyType* type = nullptr;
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
// The kinds of field types.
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
