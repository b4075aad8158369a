#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/hero_data.h"

namespace game {

// The city whose fight the player follows, and his heroes in it.
struct MarchSource {
  i32 cityId = 0;
  List<Ref<UserHeroData>> herolist;
};
inline constexpr Opening<MarchSource> MARCH_FROM_BATTLE{WindowType::WINDOW_MARCH_BATTLE};

}  // namespace game
