/*
 * Connects GameState to the player model and the connection while static objects are initialized.
 * Only functions are stored, so neither is read before somebody asks.
 */
#include "game/base/game_state.h"

#include "game/model/player_model_locator.h"
#include "game/service/message_manager.h"
#include "game/service/sdk/sdk_type.h"

namespace game {
namespace {

[[maybe_unused]] const bool isAnswered = [] {
  GameState::session = [] {
    auto& connection = MessageManager::instance();
    // Without a ready connection the session is 0.
    return connection.isReady() ? connection.session() : 0;
  };
  GameState::country = []() -> i32 { return player().country; };
  GameState::usesNewPictures = []() -> bool { return player().isUseNew; };
  GameState::isOppoChannel = &SDKType::isOppoSDK;
  return true;
}();

}  // namespace
}  // namespace game
