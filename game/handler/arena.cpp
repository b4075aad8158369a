/*
 * Records who is first in the arena and announces a new name.
 */
#include "game/net/message/arena.h"

#include "game/base/words.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

void announceFirst(const Of<ArenaGCMessage::GC_ARENA_FIRST>& first) {
  player().set(player().arenaNo1, first.name);
  // An empty name still overwrites arenaNo1, but there is nobody to announce.
  if (!first.name.empty())
    NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE, tr("Arena.newFirst", first.name));
}

}  // namespace

RECEIVE(ArenaGCMessage).on(GC_ARENA_FIRST, announceFirst);

}  // namespace game
