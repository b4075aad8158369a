#pragma once
#include "game/component/opening.h"

// Intentional errors: a view whose number has no name, and an opening that leads to no view.
namespace game {

const ViewClass<LetterDialog> letterDialog{2504};
inline constexpr Opening<Text> LETTER_TO{WindowType::WINDOW_NOWHERE};

}  // namespace game
