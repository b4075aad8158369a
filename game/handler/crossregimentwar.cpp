#include "game/net/message/crossregimentwar.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(CrossregimentwarGCMessage)
    .on(GC_CROSS_RW_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_RW_STATE_CHANGE,
        [](const auto& stage) { CrossWorldModelLocator::getInstance().crossCountryTeamState = stage.state; });

}  // namespace game
