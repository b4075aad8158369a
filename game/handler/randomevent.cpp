/*
 * Feeds random events into the world model. Both list messages, battle events included, go through
 * the same update, and a finished event is cleared by its city id.
 */
#include "game/net/message/randomevent.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(RandomeventGCMessage)
    .on(GC_EVENT_INFOS,
        [](const auto& list) { WorldModelLocator::getInstance().updateRandomEventData(list.events); })
    .on(GC_BATTLE_EVENT_INFO,
        [](const auto& list) { WorldModelLocator::getInstance().updateRandomEventData(list.events); })
    .on(GC_EVENT_FINISH,
        [](const auto& event) { WorldModelLocator::getInstance().clearRandomEvent(event.cityId); });

}  // namespace game
