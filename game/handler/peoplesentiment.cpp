/*
 * Shows the server's thanks for a donation as a green bubble, and calls clearPeoplePub for a city
 * whose event is done.
 */
#include "game/net/message/peoplesentiment.h"

#include "game/component/managers/tip_manager.h"
#include "game/constant/color_util.h"
#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(PeoplesentimentGCMessage)
    .on(GC_PEOPLESENTIMENT_DONATE,
        [](const auto& thanks) {
          // Without a text no bubble appears, instead of a blank one.
          if (!thanks.message.empty())
            TipManager::bubble(thanks.message, nullptr, {.color = ColorUtil::GREEN});
        })
    .on(GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE,
        [](const auto& done) { WorldModelLocator::getInstance().clearPeoplePub(done.cityId); });

}  // namespace game
