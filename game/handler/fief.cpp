/*
 * Feeds fief messages into the world model. The list and the update share updateFiefInfo, whose
 * flag is true for the list and false for the update.
 */
#include "game/net/message/fief.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(FiefGCMessage)
    .on(GC_FIEF_LIST,
        [](const auto& list) { WorldModelLocator::getInstance().updateFiefInfo(list.fiefs, true); })
    .on(GC_FIEF_UPDATE,
        [](const auto& list) { WorldModelLocator::getInstance().updateFiefInfo(list.fiefs, false); })
    .on(GC_FIEF_REWARD_STATE, [](const auto& fief) {
      WorldModelLocator::getInstance().updateFiefEventAwardState(fief.cityId, fief.rewardState);
    });

}  // namespace game
