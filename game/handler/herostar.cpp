/*
 * Keeps the maps of the hero star panel in the player model, in a new object for each message.
 */
#include "game/net/message/herostar.h"

#include "game/model/player_model_locator.h"

namespace game {

RECEIVE(HerostarGCMessage).on(HerostarGCMessage::GC_HERO_STAR_PANEL, [](const auto& reply) {
  auto maps = make<HeroStarMaps>();
  maps->mapInfos = reply.mapInfos;
  player().jiangxingChallengeCfg = maps;
});

}  // namespace game
