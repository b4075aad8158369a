#include "game/net/message/autoassist.h"

#include "game/constant/application_cmd.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/hangup_mediator.h"

namespace game {

RECEIVE(AutoassistGCMessage)
    .on(AutoassistGCMessage::GC_AUTO_ATTACK_CITY, [](const auto& order) { HangupMediator::of(modelOf(MapFamily::Home)).startAutoAssist(order.cityId); })
    .on(AutoassistGCMessage::GC_AUTO_ATTACK_CITY_RESULT, [](const auto& aim) { NResponder::dispatch(ApplicationCMD::AUTOASSIST_CITY_CHECK, aim.cityId, i32{aim.goalCity}); });

}  // namespace game
