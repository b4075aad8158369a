/*
 * Applies the replies about the cross-server map. Cities, the player's side and the opening flags
 * go to the cross map's model, and a stopped hero goes to that map's mediator. Official tokens and
 * the number of far armies are kept in the battle model instead, where each change of the token
 * list is followed by a refresh of the button.
 */
#include "game/net/message/cross.h"

#include "game/base/timer_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace CrossGCMessage;

CrossWorldModelLocator& cross() { return CrossWorldModelLocator::getInstance(); }

// Sets the precondition and the player's side before the cities, so that setCityInfos already runs
// with both up to date.
void storeMap(const Of<GC_CROSS_CITY_UPDATE>& map) {
  // A time of zero or less starts no clock, and a clock that is already running under this name is
  // left alone here.
  if (map.preconditionTime > 0) TimerManager::addClock("preconditionTime", map.preconditionTime);
  cross().set(cross().precondition, map.precondition != 0);
  cross().setOwnSide(cross().kind(), map.extraInfo["country"].toInt());  // Provisional: the key.
  cross().setCityInfos(map.cities, map.capitals);
}

void storeStatus(const Of<GC_CROSS_ACTIVITY_STATUS>& status) {
  // The server sends both flags as numbers, and any value other than 0 means open.
  cross().set(cross().activityOpen, status.activityOpen != 0);
  cross().set(cross().roundOpen, status.roundOpen != 0);
}

TokenList& tokens() { return battle().crossOfficalTokens; }
// At home the button shows the tokens of the home map.
void showTokens() { battle().fixOfficalTokenChange(); }

}  // namespace

RECEIVE(CrossGCMessage)
    .on(GC_CROSS_CITY_UPDATE, storeMap)
    .on(GC_CROSS_WORLD_CITY_UPDATE, [](const auto& reply) { cross().updateCity(reply.cityInfo); })
    .on(GC_CROSS_WORLD_CITY_EXTRA_INFO, [](const auto& city) { cross().describeCity(city); })
    .on(GC_CROSS_STOP_MOVE,
        [](const auto& stop) { WorldMediator::of(cross()).arrive(stop.heroID, stop.cityID); })
    .on(GC_CROSS_ACTIVITY_STATUS, storeStatus)
    .on(GC_CROSS_OFFICIAL_TOKEN_LIST,
        [](const auto& reply) {
          // Replaces the whole list, while the two handlers below change a single token. The
          // refresh has to come after the change, or the button would be worked out from the old
          // list.
          tokens().set(reply.tokens);
          showTokens();
        })
    .on(GC_NEW_CROSS_OFFICIAL_TOKEN,
        [](const auto& reply) {
          tokens().add(reply.token);
          showTokens();
        })
    .on(GC_CROSS_OFFICIAL_TOKEN_EXPIRED,
        [](const auto& reply) {
          tokens().drop(reply.tokenID);
          showTokens();
        })
    .on(GC_CROSS_EXPEDITION_TOKENS,
        [](const auto& calls) { battle().set(battle().farArmyCount, calls.farArmyCount); })
    .on(GC_CROSS_EXPEDITION_HINT, [](const auto& reply) { TipManager::bubble(reply.hint); });

}  // namespace game
