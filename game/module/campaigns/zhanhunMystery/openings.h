/*
 * Declares what the challenge and sweep windows of a stage are opened with: its data and the layer
 * it belongs to.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/fightsoulmystery.h"

namespace game {

struct MysteryStage {
  i32 layer = 0;
  CustomsPassMsgInfoData stage;
};
inline constexpr Opening<MysteryStage> MYSTERY_CHALLENGE{WindowType::WINDOW_FIGHTSOUL_MYSTERY_CHALLENGE};
inline constexpr Opening<MysteryStage> MYSTERY_SWEEP{WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE};

}  // namespace game
