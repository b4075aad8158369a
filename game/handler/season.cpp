/*
 * Stores a pushed season in the player model through its set method.
 */
#include "game/net/message/season.h"

#include "game/model/player_model_locator.h"

namespace game {

RECEIVE(SeasonGCMessage).on(GC_PUSH_SEASON, [](const auto& reply) {
  player().set(player().season, reply.season);
});

}  // namespace game
