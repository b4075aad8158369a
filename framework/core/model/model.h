#pragma once
#include <map>

#include "engine/core/callback.h"
#include "framework/core/model/convert.h"

namespace framework {

// Properties that are defined at run time instead of by C++ members.
using PropertyMap = std::map<Text, Value, std::less<>>;

// A data object that views can observe. Its fields are plain members and are read directly; set() changes a
// field and calls the setters that are bound to it.
//   class PlayerModelLocator : public Model {
//    public:
//     static PlayerModelLocator& instance() { return SingletonFactory<PlayerModelLocator>(); }
//     i32 silver = 0;
//     Text name;
//     FIELDS(silver, name)
//   };
//   player.bind(player.silver, label, &GLabel::setText);            // called at once, then on every change
//   player.bind(player.silver, this, [this](i32 now, i32 before) { ... });
//   player.set(player.silver, 6);
// A binding ends with its target, with unbind() or with the model's dispose().
class Model : public Object {
 public:
  Model();
  Model(const Model& other);  // the copy has no bindings
  Model& operator=(const Model&) { return *this; }
  ~Model() override;

  // Each target can have one binding for each field; binding again only calls the existing setter. A setter
  // may take the new value, the new and the previous value, or nothing. A setter that takes a text receives
  // numbers as text.
  template <class T, class O, class F>
  void bind(const T& field, O* target, F setter) {
    bindAddress(&field, *target, boundTo<T>(target, std::move(setter)));
  }
  // Calls onChange after every change of a bound field. Replaces the previous onChange.
  template <class O, class F>
  void bind(O* owner, F onChange) {
    bindChange(*owner, ownedCallable<void>(owner, std::move(onChange)));
  }
  void unbind(const Owner* target);
  template <class T>
  void unbind(const Owner* target, const T& field) {
    unbindAddress(target, &field);
  }

  // Changes a field and calls its setters when the value is different, or always when forced.
  template <class T>
  void set(T& field, std::type_identity_t<T> value, bool forceRefresh = false) {
    if (!binder_ || !isBound(&field)) [[likely]] {
      field = std::move(value);
    } else if (forceRefresh || !isIdentical(field, value)) {
      T before = std::exchange(field, std::move(value));
      notify(&field, &before);
    }
  }
  template <class T>
  void update(const T& field) {  // calls the setters after a change inside a list or record
    if (isBound(&field)) notify(&field, &field);
  }

  bool isPersistant = false;  // dispose() keeps the bindings
  void dispose() override;

  // Access by name, for names that come from a table or the server. An unknown name is ignored on writing and
  // reads as an empty value.
  bool hasProperty(std::string_view name) const;
  Value getProperty(std::string_view name) const;
  void setProperty(std::string_view name, const Value& value, bool forceRefresh = false);
  void updateProperty(std::string_view name);
  template <class O, class F>
  void bindProperty(std::string_view name, O* target, F setter) {
    Found found = find(name);
    if (found.field) bindAddress(found.field, *target, boundTo(found.type, target, std::move(setter)));
  }
  void inject(const Value& data);  // sets every property that has an entry in data
  Value source() const;            // a deep copy as plain data

  virtual std::span<const Property> properties() const { return declaredFields(); }
  virtual std::span<const Property> declaredFields() const { return {}; }  // implemented by FIELDS

 protected:
  // The map that holds the properties, for a model that has one instead of fields.
  virtual PropertyMap* bindSource() { return nullptr; }
  virtual void onPropertyChange();
  void updateAll();  // calls the setters of all fields

 private:
  using Fire = std::function<void(const void* now, const void* before)>;
  struct Found {
    void* field = nullptr;
    const PropertyType* type = nullptr;
  };
  // Converts itself to the parameter type of any setter.
  struct Any {
    Value value;
    template <class T>
    operator T() const {
      return fromValue<T>(value);
    }
  };

  template <class O, class F>
  static auto callableOf([[maybe_unused]] O* target, F setter) {
    if constexpr (std::is_member_function_pointer_v<F>)
      return bindMethod(target, setter);
    else
      return setter;
  }
  template <class T, class O, class F>
  static Fire boundTo(O* target, F setter) {
    return [call = callableOf(target, setter)](const void* now, const void* before) mutable {
      const T &value = *static_cast<const T*>(now), &old = *static_cast<const T*>(before);
      if constexpr (callableArity<decltype(call), const T&, const T&> < 0)
        call(toValue(value).toText());
      else
        callOwned<const T&, const T&>(call, value, old);
    };
  }
  template <class O, class F>
  static Fire boundTo(const PropertyType* type, O* target, F setter);
  template <class T>
  static bool isIdentical(const T& a, const T& b) {
    if constexpr (ListField<T>)
      return std::equal(a.begin(), a.end(), b.begin(), b.end(), isIdentical<typename T::value_type>);
    else if constexpr (std::equality_comparable<T>)
      return a == b;
    else
      return false;
  }
  Found find(std::string_view name) const;
  bool isBound(const void* field) const;
  void bindAddress(const void* field, Owner& target, Fire fire);
  void bindChange(Owner& owner, std::function<void()> onChange);
  void unbindAddress(const Owner* target, const void* field);
  void notify(const void* field, const void* before);

  struct Binder;
  std::unique_ptr<Binder> binder_;  // created with the first binding
};

// How a property of one C++ type is read and written by name.
struct PropertyType {
  Value (*get)(const void* field);
  void (*set)(Model& model, void* field, const Value& value, bool forceRefresh);
};
template <class T>
inline constexpr PropertyType PROPERTY_TYPE{
    [](const void* field) { return toValue(*static_cast<const T*>(field)); },
    [](Model& model, void* field, const Value& value, bool forceRefresh) {
      model.set(*static_cast<T*>(field), fromValue<T>(value), forceRefresh);
    }};

template <std::size_t N, class... Fields>
std::array<Property, N> propertyTable(const Model& model, const std::array<std::string_view, N>& names,
                                      const Fields&... fields) {
  auto offset = [&](const void* field) {
    return static_cast<const char*>(field) - reinterpret_cast<const char*>(&model);
  };
  std::size_t i = 0;
  return {Property{names[i++], offset(&fields), &PROPERTY_TYPE<Fields>}...};
}

template <class T>
std::span<const Property> propertiesOf(const T& model) {
  static const auto all = model.withFields(
      [&](const auto&... fields) { return propertyTable(model, T::fieldNames(), fields...); });
  return all;
}

// Replaces FIELDS in models with hundreds of properties whose header is widely included: the list of
// properties is in the source file, which keeps compilation fast.
//   std::span<const Property> PlayerModelLocator::properties() const { PROPERTIES(silver, name) }
#define PROPERTIES(...)                                                                             \
  static const auto all = ::framework::propertyTable(*this, FIELD_NAMES(__VA_ARGS__), __VA_ARGS__); \
  return all;

template <class O, class F>
Model::Fire Model::boundTo(const PropertyType* type, O* target, F setter) {
  return [call = callableOf(target, setter), type](const void* now, const void* before) mutable {
    callOwned(call, Any{type->get(now)}, Any{type->get(before)});
  };
}

}  // namespace framework
