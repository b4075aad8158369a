/*
 * Ties four window types to an i32 argument at compile time, so that callers open each window for
 * one hero through a typed constant.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The argument is a heroID.
inline constexpr Opening<i32> OUTFIT_OF_HERO{WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK};
inline constexpr Opening<i32> OUTFIT_EXCHANGE_OF_HERO{WindowType::WINDOW_QUICKEXCHANGE};
inline constexpr Opening<i32> ZHULU_OUTFIT_OF_HERO{WindowType::WINDOW_ZHULU_HERO_EQUIP};
inline constexpr Opening<i32> CALL_UP_OF_HERO{WindowType::WINDOW_CHUZHAN};

}  // namespace game
