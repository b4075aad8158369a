#pragma once
#include <map>
#include <typeindex>

#include "engine/controls/control.h"

namespace engine {

// Styles each control when it is first added below a root. The initializer is selected by the control's exact
// class, first with one of its style names, then without.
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
  virtual void initializeObject(DisplayObject* object);  // called for every added object, each time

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
