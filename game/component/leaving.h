#pragma once
#include "engine/controls/button.h"

namespace game {
using namespace engine;

// Whatever the player can leave says so when it is made, and the Escape key leaves what came last: what lies
// on top, and of a view first what has opened inside it.

// Of a view, or of something that opens inside one: a menu, a card, a box with rules. It counts while it
// shows. When the function answers false, it has not left, and the key tries what lies beneath.
//   canBeLeft(formerNames_, [this] { formerNames_->setVisible(false); });
void setLeave(DisplayObject* part, std::function<bool()> leave);
template <class F>
void canBeLeft(DisplayObject* part, F leave) {
  if constexpr (std::is_void_v<std::invoke_result_t<F>>)
    setLeave(part, [leave = std::move(leave)] { return leave(), true; });
  else
    setLeave(part, std::move(leave));
}

// A button that leads out of the view in which it stands: the key taps the one that is nearest to the view
// itself. Dialogs and addClose() have theirs.
//   leadsOut(addPictureButton({1160, 30}, "btn_close", &ColorGiftScreen::leave));
void setWayOut(Button& button);
template <std::derived_from<Button> B>
B* leadsOut(B* button) {
  setWayOut(*button);
  return button;
}
bool isWayOut(const Button& button);
bool takeWayOut(Container& view);  // false when no finger would reach one

// For the key; false when nothing is left to leave.
bool leaveTopmost();

bool isInReach(DisplayObject& object);  // of a finger

}  // namespace game
