#include "game/net/message/scene.h"

#include "game/common/pending.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/net/message_manager.h"

namespace game {
namespace {

u32 entered = 0;  // the sessions in which the game was entered and asked for
u32 asked = 0;

// The server may say so twice, and without being asked.
void onEnterGame(const Extra& extraInfo) {
  if (std::exchange(entered, MessageManager::instance().session()) != MessageManager::instance().session()) {
    pending("ScreenManager.currentScreen", {ScreenType::GAMEWORLD_SCREEN});
    NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
    NResponder::dispatch(ApplicationCMD::PING_START);
  }
  NResponder::dispatch(ApplicationCMD::GC_ENTER_GAME, extraInfo);
}

}  // namespace

void enterGameOnce() {
  u32 session = MessageManager::instance().session();
  if (entered != session && std::exchange(asked, session) != session) SceneCGMessage::CG_ENTER_GAME();
}

Receiver& SceneGCMessage::receiver() {
  static Receiver receiver = RECEIVE_ALL().on(GC_ENTER_GAME, onEnterGame);
  return receiver;
}

}  // namespace game
