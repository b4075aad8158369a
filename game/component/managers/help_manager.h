#pragma once
#include "engine/display/display_object.h"
#include "framework/net/socket/wire.h"

namespace game {
using namespace framework;

// Requests the rules of features, which the server stores as texts by help id.
class HelpManager {
 public:
  // Calls onTexts(lines) when the reply has arrived.
  template <class O, class F>
  static void callHelpMessage(i32 helpId, O* owner, F onTexts) {
    ask(helpId, *owner, ownedCallable<void, const List<Markup>&>(owner, std::move(onTexts)));
  }
  static void onHelpInfo(i32 helpId, const List<Markup>& lines);  // handles the server's reply

  // Hides an object that would be covered, while this help is open.
  static void setHideObject(i32 helpId, DisplayObject* object);
  static List<DisplayObject*> getHideList(i32 helpId);

 private:
  static void ask(i32 helpId, Owner& owner, std::function<void(const List<Markup>&)> onTexts);
};

}  // namespace game
