#include "game/net/message/activitykilldz.h"

#include "game/model/kill_dz_model_locator.h"

namespace game {

RECEIVE(ActivitykilldzGCMessage).on(GC_KILLDZ_UPDATE_CITYS, [](const auto& reply) {
  KillDZModelLocator::instance().updateCities(reply.cities);
});

}  // namespace game
