#include "game/net/message/crossleague.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(CrossleagueGCMessage)
    .on(GC_CROSS_LG_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
        [](const auto& held) { CrossWorldModelLocator::getInstance().updateCityOccupyInfos(held.citys); });

}  // namespace game
