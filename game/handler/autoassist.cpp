/*
 * Carries out the server's orders to the automatic assistant: it starts an attack on a city, keeps
 * the list of target cities with their marks, and switches the assistant off at the end.
 */
#include "game/net/message/autoassist.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {

// CG_AUTO_ASSIST is sent only while the assistant's settings are the current window.
void onEnd() {
  if (WindowManager::currentWindow() == WindowType::WINDOW_AUTOASSIST_SET)
    AutoassistCGMessage::CG_AUTO_ASSIST();
  assistant().switchOff();
  assistant().set(assistant().isInAutoAssist, false);
}

}  // namespace

RECEIVE(AutoassistGCMessage)
    .on(GC_AUTO_ATTACK_CITY,
        [](const auto& order) {
          HangupMediator::of(WorldModelLocator::getInstance()).startAutoAssist(order.cityId);
        })
    .on(GC_AUTO_ASSIST_FUNC_PANEL, [](const auto& panel) { assistant().aims.take(panel.attackCities); })
    .on(GC_AUTO_ATTACK_CITY_RESULT,
        [](const auto& mark) {
          // The mark is stored before the command goes out, so a listener that reads the aims
          // finds the new state.
          assistant().aims.mark(mark.cityId, mark.goalCity != 0);
          NResponder::dispatch(ApplicationCMD::AUTOASSIST_CITY_CHECK, mark.cityId, i32{mark.goalCity});
        })
    .on(GC_AUTO_ASSIST_END, onEnd);

}  // namespace game
