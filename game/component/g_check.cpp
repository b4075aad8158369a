/*
 * Has StyleManager dress a check box and sets its minimum touch size to 50.
 */
#include "game/component/g_check.h"

#include "game/component/managers/style_manager.h"

namespace game {

GCheck::GCheck(Text label) : CheckBox(std::move(label)) {
  StyleManager::dressCheck(this);
  minTouchWidth = minTouchHeight = 50;
  isHarmless = true;
}

}  // namespace game
