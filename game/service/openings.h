#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// Openings with arguments that services and handlers use.

// true: opened automatically after the login; the next waiting window opens when it closes
inline constexpr Opening<bool> NOTICES_IN_TURN{WindowType::WINDOW_EVENTTIP};
inline constexpr Opening<bool> ADVERTS_IN_TURN{WindowType::WINDOW_ADVERT_TIP};

enum class LegionView : i32 { Overview = 0, Endless = 2 };
inline constexpr Opening<LegionView> LEGION_COPY_AT{WindowType::WINDOW_LEGION_COPY};

}  // namespace game
