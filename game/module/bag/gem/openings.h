#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/weapon.h"

namespace game {

inline constexpr Opening<WeaponInfoData> INLAY_OF_WEAPON{WindowType::WINDOW_WEAPON_INLAY};
// Argument: the number of gems.
inline constexpr Opening<i32> RETURN_OF_GEMS{WindowType::WINDOW_JINGSHIRETURN};

}  // namespace game
