/*
 * Turns the Zhulu battle reply into an announcement to the battle manager. The fields are taken
 * over one to one, except for the battle type, which is fixed here because this handler serves no
 * other kind of battle.
 */
#include "game/net/message/zhulu.h"

#include "game/constant/battle_type.h"
#include "game/service/battle_manager.h"

namespace game {

RECEIVE(ZhuluGCMessage).on(GC_ZHULU_BATTLE_INFO, [](const auto& reply) {
  BattleManager::announce({.npcs = reply.npcs,
                           .battleID = reply.battleID,
                           .mapID = reply.mapID,
                           .battleType = BattleType::BATTLE_TYPE_ZHULU,
                           .raidName = reply.raidName,
                           .terrain = reply.terrain,
                           .priorSelf = reply.priorSelf,
                           .priorOpp = reply.priorOpp,
                           .description = reply.description,
                           .extraInfo = reply.extraInfo});
});

}  // namespace game
