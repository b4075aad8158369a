#pragma once
#include <map>
#include <typeindex>

#include "engine/controls/control.h"

namespace engine {

// Dresses every control when it first comes below a root. What dresses it is found by its exact class: first
// by one of its style names, then without a name.
//   theme->setInitializer<CheckBox>([](CheckBox* box) { box->setIcon(...); });
//   theme->setInitializer<Button>(&dressGreen, "green");
class Theme : public Object {
 public:
  explicit Theme(Container* root);

  template <class T, class F>
  void setInitializer(F dress, Name styleName = {}) {
    initializers_[{typeid(T), styleName}] = [dress = std::move(dress)](Control* control) {
      dress(static_cast<T*>(control));
    };
  }

 protected:
  virtual void initializeObject(DisplayObject* object);  // called for all that is added, each time

 private:
  void visit(DisplayObject* object);
  struct Key {
    std::type_index type;
    Name style;
    bool operator<(const Key& other) const {
      return std::tie(type, style) < std::tie(other.type, other.style);
    }
  };
  std::map<Key, std::function<void(Control*)>> initializers_;
};

}  // namespace engine
