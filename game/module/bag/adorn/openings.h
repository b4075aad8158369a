/*
 * Pairs windows with the data they are opened with: a tab index for the workshop, an adornment
 * with its free count for the others.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/common_item.h"

namespace game {

struct AdornToCarve {
  Ref<CommonItem> dataItem;
  i32 freeCaveTimes = 0;
};

inline constexpr Opening<i32> WORKSHOP_AT_TAB{WindowType::WINDOW_ADORN};
inline constexpr Opening<AdornToCarve> CARVING_OF_ADORN{WindowType::WINDOW_ADORN_CARVE};
inline constexpr Opening<AdornToCarve> RECOVERY_OF_ADORN{WindowType::WINDOW_ADORN_HUIFU};

}  // namespace game
