#include "game/net/message/season.h"

#include "game/model/player_model_locator.h"

namespace game {

RECEIVE(SeasonGCMessage).on(GC_PUSH_SEASON, [](i32 season, const Extra& extraInfo) {
  PlayerModelLocator& player = PlayerModelLocator::instance();
  player.set(player.season, season);
  NResponder::dispatch(GC_PUSH_SEASON, season, extraInfo);
});

}  // namespace game
