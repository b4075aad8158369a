#include "game/net/message/season.h"

#include "game/model/player_model_locator.h"

namespace game {

RECEIVE(SeasonGCMessage).on(GC_PUSH_SEASON, [](const auto& reply) {
  PlayerModelLocator& player = PlayerModelLocator::instance();
  player.set(player.season, reply.season);
});

}  // namespace game
