/*
 * Turns the replies about conquering a city into events and map data. An offer is announced as
 * CONQUEST_OFFERED with true, once the battle screen is open; a success sends the same event with
 * false and then passes on the result and the prizes.
 */
#include "game/net/message/conquercity.h"

#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/session_model.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

constexpr i64 BATTLE_CHECK = 100;  // ms

// Waits for the battle screen, because the offer may arrive before it has opened.
void offerConquest() {
  // If the screen opens 250 ms after the offer, the checks at about 0, 100 and 200 ms fail and the
  // one at 300 ms sends the event.
  if (ScreenManager::isOpen(ScreenType::BATTLE_SCREEN))
    NResponder::dispatch(ApplicationCMD::CONQUEST_OFFERED, true);
  else
    setTimeout(whileLoggedIn(), BATTLE_CHECK, [] { offerConquest(); });
}

}  // namespace

RECEIVE(ConquercityGCMessage)
    .on(GC_SHOW_CONQUER_BUTTON, [](const auto&) { offerConquest(); })
    .on(GC_CONQUER_CITY_STATE,
        [](const auto& state) {
          // The reply itself names its map, so the ruins go to the right one wherever the player
          // is.
          modelOf(state.isCross ? MapFamily::Cross : MapFamily::Home)
              .setRuins(state.cities, state.countryEntries);
        })
    .on(GC_CONQUER_SUCCESS,
        [](const auto&) { NResponder::dispatch(ApplicationCMD::CONQUEST_OFFERED, false); })
    .after(GC_CONQUER_SUCCESS, [](const auto& result) {
      NResponder::dispatch(ApplicationCMD::GC_CONQUER_SUCCESS_ADDMASK, result.isConquer, result.prizeInfo,
                           result.extraInfo);
    });

}  // namespace game
