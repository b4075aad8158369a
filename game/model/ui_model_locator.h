#pragma once
#include <map>

#include "engine/display/display_object.h"
#include "framework/core/responder/action.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The elements on the screen that others find by name: the tutorial points at them, menus mark them. Names
// are those of UINameType, or made by the controls: a list's name and a row's number, a window's number.
class UIModelLocator final : public Object {
 public:
  static UIModelLocator& instance() { return SingletonFactory<UIModelLocator>(); }

  static constexpr Action<Text> ON_CHANGE{"onUIChanged"};  // an element has been added

  void addUI(const Text& name, DisplayObject* element);  // in place of an earlier one
  void removeUI(std::string_view name);
  DisplayObject* getUI(std::string_view name) const;  // none, too, when the element is gone

 private:
  std::map<Text, Weak<DisplayObject>, std::less<>> uiMap_;
};

}  // namespace game
