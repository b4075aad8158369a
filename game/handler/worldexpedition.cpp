/*
 * Keeps the home map's expedition list up to date. A list reply replaces it whole, a move passes
 * one team with MOVES and its cities, and a removal passes the team alone.
 */
#include "game/net/message/worldexpedition.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(WorldexpeditionGCMessage)
    .on(GC_WORLD_EXPEDITION_SHOW_LIST,
        [](const auto& list) { WorldModelLocator::getInstance().expeditionaryList = list.teams; })
    .after(GC_WORLD_EXPEDITION_NPC_MOVE,
           [](const auto& move) {
             WorldModelLocator::getInstance().updateExpeditionlist(move.team, WorldModelLocator::MOVES,
                                                                   move.citys);
           })
    .after(GC_WORLD_EXPEDITION_REMOVE,
           [](const auto& gone) { WorldModelLocator::getInstance().updateExpeditionlist(gone.team); });

}  // namespace game
