#pragma once
#include "engine/display/display_object.h"
#include "framework/net/socket/wire.h"

namespace game {
using namespace framework;

// The rules of each feature, which the server keeps as texts under a help id.
class HelpManager {
 public:
  // Calls onTexts(lines) when they have arrived.
  template <class O, class F>
  static void callHelpMessage(i32 helpId, O* owner, F onTexts) {
    ask(helpId, *owner, ownedCallable<void, const List<Markup>&>(owner, std::move(onTexts)));
  }
  static void onHelpInfo(i32 helpId, const List<Markup>& lines);  // the server's answer

  // What a help box would cover: hidden while that help is open.
  static void setHideObject(i32 helpId, DisplayObject* object);
  static List<DisplayObject*> getHideList(i32 helpId);

 private:
  static void ask(i32 helpId, Owner& owner, std::function<void(const List<Markup>&)> onTexts);
};

}  // namespace game
