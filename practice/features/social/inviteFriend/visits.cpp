#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("InviteRewardDialog") {
  player.open("InvitationCodeWindow");
  player.tap("InviteFriend.rewardBtn");
}

}  // namespace practice
