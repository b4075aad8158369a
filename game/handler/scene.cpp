#include "game/net/message/scene.h"

#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/player.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

// Numbers of the sessions in which the game was entered, and in which entering was requested.
u32 enteredIn = 0;
u32 askedIn = 0;
u32 createdIn = 0;  // the one in which the player created his lord
Long lastRole;      // the last lord played since the client was started

const AlwaysHears creation{PlayerGCMessage::GC_CREATE_ROLE_RESULT, [](const auto& result) {
                             if (result.success != 0) createdIn = MessageManager::instance().session();
                           }};

// May arrive without a request, and more than once.
void onEnterGame() {
  u32 session = MessageManager::instance().session();
  if (std::exchange(enteredIn, session) != session) {
    player().isSwitchAccount = lastRole && lastRole != player().roleUUID;
    lastRole = player().roleUUID;
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    // Stores are told the new lord's id and name, which have arrived since.
    if (createdIn == session) NResponder::dispatch(ApplicationCMD::ON_CREATE_ROLE);
    NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
    NResponder::dispatch(ApplicationCMD::PING_START);
  }
}

}  // namespace

void enterGame() {
  u32 session = MessageManager::instance().session();
  if (enteredIn != session && std::exchange(askedIn, session) != session) SceneCGMessage::CG_ENTER_GAME();
}

RECEIVE(SceneGCMessage).on(GC_ENTER_GAME, onEnterGame);

}  // namespace game
