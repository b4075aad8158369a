/*
 * Keeps the official tokens in the battle model up to date and passes palace changes to the player
 * model. The token handlers change the list first and then call showTokens.
 */
#include "game/net/message/official.h"

#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

void showTokens() {
  // The count is derived from the list, so it is refreshed after every change and before
  // fixOfficalTokenChange runs.
  battle().officalTokenCount = static_cast<i32>(battle().officalTokens.size());
  battle().fixOfficalTokenChange();
}

}  // namespace

RECEIVE(OfficialGCMessage)
    .on(GC_UPDATE_PALACES, [](const auto& reply) { player().updateOfficialAdd(reply.changes); })
    .on(GC_OFFICIAL_TOKEN_LIST,
        [](const auto& reply) {
          battle().officalTokens.set(reply.tokens);
          showTokens();
        })
    .on(GC_NEW_OFFICIAL_TOKEN,
        [](const auto& reply) {
          battle().officalTokens.add(reply.token);
          showTokens();
        })
    .on(GC_OFFICIAL_TOKEN_EXPIRED, [](const auto& reply) {
      battle().officalTokens.drop(reply.tokenID);
      showTokens();
    });

}  // namespace game
