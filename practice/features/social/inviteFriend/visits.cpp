#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("InviteRewardDialog") {
  player.open("InvitationCodeWindow");
  player.wait(400);  // until the wheel has gone
  player.tap("InviteFriend.rewardBtn");
}

}  // namespace practice
