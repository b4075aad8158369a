#pragma once
#include "engine/controls/button.h"

namespace game {
using namespace engine;

// Support for the Escape key. Everything the player can close registers here when it is created, and the key
// closes what was opened last: the topmost view, but first whatever has opened inside it.

// Registers a function that closes a view or something inside a view: a menu, a card, a help box. It is used
// while the part is visible. If it returns false, nothing was closed, and the key tries the next part.
//   canBeLeft(formerNames_, [this] { formerNames_->setVisible(false); });
void setLeave(DisplayObject* part, std::function<bool()> leave);
template <class F>
void canBeLeft(DisplayObject* part, F leave) {
  if constexpr (std::is_void_v<std::invoke_result_t<F>>)
    setLeave(part, [leave = std::move(leave)] { return leave(), true; });
  else
    setLeave(part, std::move(leave));
}

// Marks a button that closes its view. If there are several, the key triggers the one that is nearest to the
// view in the display tree. Dialogs and addClose() do this themselves.
//   leadsOut(addPictureButton({1160, 30}, "btn_close", &ColorGiftScreen::leave));
void setWayOut(Button& button);
template <std::derived_from<Button> B>
B* leadsOut(B* button) {
  setWayOut(*button);
  return button;
}
bool takeWayOut(Container& view);  // false if no such button can be touched

// Called for the key; false if there is nothing to close.
bool leaveTopmost();

bool isInReach(DisplayObject& object);  // true if a touch would reach it

}  // namespace game
