#include "game/net/message/crossleague.h"

#include "engine/core/clock.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// The map asks once more while it opens, and is answered the same.
void openMap() {
  constexpr i32 MAP = ScreenType::CROSSALLIANCE_SCREEN;
  CrossWorldModelLocator::getInstance().isLeagueWarOver = false;
  if (ScreenManager::isActiving(MAP)) return;
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(MAP);
}

// Nobody stays on the map when the war is over, or is led back to it by a battle that lasts longer.
// Provisional: the number of the stage in which it is fought.
void leaveMap(const Of<CrossleagueGCMessage::GC_CROSS_LG_STATE_CHANGE>& stage) {
  constexpr i32 AT_WAR = 3;
  const bool isOver = stage.state != AT_WAR;
  CrossWorldModelLocator::getInstance().isLeagueWarOver = isOver;
  if (isOver && ScreenManager::isActiving(ScreenType::CROSSALLIANCE_SCREEN))
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

// The league's stratagems stand where a lord's own stand on other maps.
void storeStratagems(const Of<CrossleagueGCMessage::GC_CROSS_LG_STRATAGEM_PANEL>& league) {
  List<CivilOfficialData> officials;
  for (const CrossLgStatagemMsgModelData& one : league.stratagems)
    officials.push_back({one.civilTmplId, one.headIcon, one.leftCdTime, one.lifeTime, one.cdTime,
                         one.buffName, one.buffDesc, one.buffType, one.buffTmplId, one.effectIconId,
                         one.suitTerrains, one.cityBelong, one.battleState, one.extraInfo});
  WorldModel& map = CrossWorldModelLocator::getInstance();
  map.civilOfficialsTime = Clock::millis();
  map.set(map.civilOfficials, officials);
}

}  // namespace

RECEIVE(CrossleagueGCMessage)
    .on(GC_CROSS_LG_OPEN_MAP, openMap)
    .on(GC_CROSS_LG_STATE_CHANGE, leaveMap)
    .on(GC_CROSS_LG_STRATAGEM_PANEL, storeStratagems)
    .on(GC_CROSS_LG_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
        [](const auto& held) { CrossWorldModelLocator::getInstance().updateCityOccupyInfos(held.citys); });

}  // namespace game
