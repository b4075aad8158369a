#include "game/net/message/vip.h"

#include "game/model/player_model_locator.h"

namespace game {

// The privileges panel opens at the level whose reward is available.
RECEIVE(VipGCMessage)
    .on(VipGCMessage::GC_VIP_REWARD_CAN_RECEIVE_TIP,
        [](const auto& tip) {
          player().vipRewardState = tip.vipRewardState;
          player().vipLevelCanReward = tip.vipLevelCanReward;
        })
    // The server may not send a second notice after the reward was claimed.
    .on(VipGCMessage::GC_CHONGZHI_EXTRA_PANEL, [](const auto& panel) {
      if (panel.rewardState == RewardState::CLAIMED &&
          player().vipSelectedIndex == player().vipLevelCanReward)
        player().vipRewardState = 0;
    });

}  // namespace game
