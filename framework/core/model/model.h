#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/core/value.h"
#include "framework/core/model/convert.h"
#include "framework/core/model/fields.h"

namespace framework {

// The bindings of one model, by the address of the field. It exists only once somebody binds.
class Binder;

// A data object that views watch. Its fields are plain members: reading is reading, and writing through set() tells
// whoever is bound.
//   player.bind(player.silver, label, &GLabel::setText);              // called at once, then on every change
//   player.bind(player.level, this, [this](i32 now, i32 before) { ... });
//   player.set(player.silver, 6);
// A binding ends with its target, with unbind() or with the model.
class Model : public Object {
 public:
  Model();
  ~Model() override;

  template <class T, class O, class F>
  void bind(const T& field, O* target, F setter) {
    bindAddress(&field, *target, bound<T>(target, std::move(setter)), &fire<T>);
  }
  void unbind(Owner* target);
  template <class T>
  void unbind(Owner* target, const T& field) {
    unbindAddress(*target, &field);
  }
  bool isBound(const void* field) const;

  // Tells the targets when the value changes, or always when asked to.
  template <class T>
  void set(T& field, std::type_identity_t<T> value, bool forceRefresh = false) {
    if (!binder_) [[likely]] {
      field = std::move(value);
      return;
    }
    if (!isBound(&field)) {
      field = std::move(value);
    } else if (forceRefresh || !isIdentical(field, value)) {
      T before = std::exchange(field, std::move(value));
      notify(&field, &before);
    }
  }
  template <class T>
  void update(T& field) {  // after a change inside a list or a record
    if (isBound(&field)) notify(&field, &field);
  }

  // Called after every change of a bound field.
  std::function<void()> onChange;
  bool isPersistant = false;  // dispose() keeps the bindings
  void dispose() override;

  // By name, for keys that the server chooses. Unknown names change nothing and read as none. MODEL() below gives
  // them to a model from its FIELDS.
  virtual bool hasProperty(std::string_view) const { return false; }
  virtual Value getProperty(std::string_view) const { return {}; }
  virtual void setProperty(std::string_view, const Value&, bool = false) {}
  virtual void updateProperty(std::string_view) {}
  void inject(const Value& data);  // every entry that names a property
  virtual Value source() const { return Value::table(); }  // a deep copy as plain data

 protected:
  virtual void onPropertyChange();

 private:
  using Targets = std::function<void(const void* now, const void* before)>;
  template <class T>
  static bool isIdentical(const T& a, const T& b) {
    if constexpr (std::equality_comparable<T>)
      return a == b;
    else
      return false;
  }
  template <class T>
  static void fire(const Targets& call, const void* field) {
    call(field, field);
  }
  // A setter that takes a text gets a number's text.
  template <class T, class O, class F>
  static Targets bound(O* target, F setter) {
    using Passed = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
    auto call = [&] {
      if constexpr (std::is_member_function_pointer_v<F>)
        return bindMethod(target, setter);
      else
        return setter;
    }();
    if constexpr (!std::is_same_v<T, Text> && std::invocable<decltype(call)&, Text> &&
                  !std::invocable<decltype(call)&, Passed>)
      return [call](const void* now, const void*) mutable { call(toText(*static_cast<const T*>(now))); };
    else
      return [call = adaptCallable<void, Passed, Passed>(std::move(call))](const void* now, const void* before) {
        call(*static_cast<const T*>(now), *static_cast<const T*>(before));
      };
  }
  void bindAddress(const void* field, Owner& target, Targets call, void (*first)(const Targets&, const void*));
  void unbindAddress(Owner& target, const void* field);
  void notify(const void* field, const void* before);
  std::unique_ptr<Binder> binder_;
};

// Stands in a model below its FIELDS: access by name, copying and clone() for its own type.
#define MODEL(Type)                                                                                    \
  bool hasProperty(std::string_view name) const override { return ::framework::hasField(*this, name); } \
  ::engine::Value getProperty(std::string_view name) const override {                                  \
    return ::framework::getField(*this, name);                                                         \
  }                                                                                                    \
  void setProperty(std::string_view name, const ::engine::Value& value, bool force = false) override { \
    ::framework::setField(*this, name, value, force);                                                  \
  }                                                                                                    \
  void updateProperty(std::string_view name) override { ::framework::updateField(*this, name); }       \
  ::engine::Value source() const override { return ::framework::toValue(*this); }                      \
  ::engine::Ref<Type> clone() const {                                                                  \
    auto copy = ::engine::make<Type>();                                                                \
    copy->inject(source());                                                                            \
    return copy;                                                                                       \
  }

template <class T>
bool hasField(const T&, std::string_view name) {
  constexpr auto names = T::fieldNames();
  return std::find(names.begin(), names.end(), name) != names.end();
}
template <class T>
Value getField(const T& record, std::string_view name) {
  Value found;
  eachField(record, [&](std::string_view field, const auto& value) {
    if (field == name) found = toValue(value);
  });
  return found;
}
template <class T>
void setField(T& model, std::string_view name, const Value& value, bool force) {
  eachField(model, [&](std::string_view field, auto& present) {
    if (field == name) model.set(present, fromValue<std::remove_reference_t<decltype(present)>>(value), force);
  });
}
template <class T>
void updateField(T& model, std::string_view name) {
  eachField(model, [&](std::string_view field, auto& present) {
    if (field == name) model.update(present);
  });
}

}  // namespace framework
