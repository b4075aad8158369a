/*
 * Shows either a button or a stamp, depending on the table entry for the current state, and
 * nothing until setState() has found an entry.
 */
#include "game/component/state_button.h"

namespace game {

StateButton::StateButton(Parts* view, std::span<const StateLook> looks, const ButtonLook& look, float width,
                         float height)
    : Group(view),
      button(addButton({0, 0, width, height}, {}, nullptr, look)),
      looks_(looks),
      stamp_(addImage({}, {}, {.hidden = true})) {
  setVisible(false);
}

void StateButton::setState(i32 state) {
  state_ = state;
  auto look = std::ranges::find(looks_, state, &StateLook::state);
  setVisible(look != looks_.end());
  // A state without an entry keeps the old label, hidden, while state() already returns the new
  // number.
  if (look == looks_.end()) return;
  bool isStamped = look->stamp;
  button->setVisible(!isStamped);
  stamp_->setVisible(isStamped);
  button->setLabel(look->says.text());
  button->setEnabled(look->enabled);
  if (isStamped) stamp_->setTexture(texture(look->stamp));
}

}  // namespace game
