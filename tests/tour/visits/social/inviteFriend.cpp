/*
 * Opens the invitation code window, gives it a wait(0), then shows the reward dialog on top.
 */
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("InviteRewardDialog") {
  player.open("InvitationCodeWindow");
  player.wait(0);
  WindowManager::showWindow(WindowType::WINDOW_INVITE_FRIEND_REWARD, Shown::OnTop);
}

}  // namespace realm
