#pragma once
#include "game/component/parts.h"

namespace game {

// Adds a text below a picture button. A tap on the text triggers the button.
GLabel* addCaption(Parts& view, GButton* button, const Rect& at, Words says, const LabelLook& look = {});

}  // namespace game
