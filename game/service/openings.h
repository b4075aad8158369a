#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The openings of views that services and handlers open with an argument.

// True: it has popped up after the login, and what waits behind it follows when it closes.
inline constexpr Opening<bool> NOTICES_IN_TURN{WindowType::WINDOW_EVENTTIP};
inline constexpr Opening<bool> ADVERTS_IN_TURN{WindowType::WINDOW_ADVERT_TIP};

enum class LegionView : i32 { Overview = 0, Endless = 2 };
inline constexpr Opening<LegionView> LEGION_COPY_AT{WindowType::WINDOW_LEGION_COPY};

}  // namespace game
