/*
 * Fills offlineAims, the offline counterpart of the assistant's aims, from the panel and then
 * marks single cities by their results.
 */
#include "game/net/message/autooffline.h"

#include "game/model/auto_assist_model_locator.h"

namespace game {
namespace {
auto& aims() { return assistant().offlineAims; }
}  // namespace

// A flag other than 0 marks the city.
RECEIVE(AutoofflineGCMessage)
    .on(GC_AUTO_OFFLINE_PANEL, [](const auto& panel) { aims().take(panel.attackCities); })
    .on(GC_AUTO_OFFLINE_ATTACK_CITY_RESULT,
        [](const auto& result) { aims().mark(result.cityId, result.flag != 0); });

}  // namespace game
