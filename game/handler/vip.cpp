#include "game/net/message/vip.h"

#include "game/model/player_model_locator.h"

namespace game {

// The panel of privileges opens at the level whose reward waits.
RECEIVE(VipGCMessage).on(VipGCMessage::GC_VIP_REWARD_CAN_RECEIVE_TIP, [](const auto& tip) {
  auto& player = PlayerModelLocator::instance();
  player.vipRewardState = tip.vipRewardState;
  player.vipLevelCanReward = tip.vipLevelCanReward;
});

}  // namespace game
