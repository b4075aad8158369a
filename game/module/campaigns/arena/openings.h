#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The arena's two rankings, with the server's numbers.
enum class ArenaGrade : i8 { Earth = 1, Heaven = 2 };

inline constexpr Opening<ArenaGrade> ARENA_TOP_OF{WindowType::WINDOW_TOPMEMBER};

}  // namespace game
