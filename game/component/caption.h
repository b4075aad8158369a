#pragma once
#include "game/component/parts.h"

namespace game {

// The words below a picture button: a tap on them is one on the button.
GLabel* addCaption(Parts& view, GButton* button, const Rect& at, Words says, const LabelLook& look = {});

}  // namespace game
