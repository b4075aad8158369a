/*
 * Keeps the heroes of the cross arena formation in the battle model.
 */
#include "game/net/message/crossarenaclient.h"

#include "game/model/battle_model_locator.h"

namespace game {

RECEIVE(CrossarenaclientGCMessage).on(GC_CROSS_ARENA_FORMATION, [](const auto& reply) {
  battle().crossArenaHeros = reply.heroUUIDs;
});

}  // namespace game
