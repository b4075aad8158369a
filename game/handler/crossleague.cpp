#include "game/net/message/crossleague.h"

#include "engine/core/clock.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

constexpr i32 MAP = ScreenType::CROSSALLIANCE_SCREEN;

// Ignores the second reply, because the map sends the request again while it opens.
void openMap() {
  CrossWorldModelLocator::getInstance().isLeagueWarOver = false;
  if (ScreenManager::isActiving(MAP)) return;
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(MAP);
}

// Requests the state, because the notice contains no details. If a battle leads back to the map, the map
// requests it itself.
void askForStage() {
  if (ScreenManager::isActiving(MAP)) return CrossleagueCGMessage::CG_CROSS_LG_ENTER();
  CrossWorldModelLocator::getInstance().needRefreshWorld = true;
}

// The other stages have their own windows, so the map closes, and battles no longer lead back to it.
void leaveMap() {
  CrossWorldModelLocator::getInstance().isLeagueWarOver = true;
  if (ScreenManager::isActiving(MAP)) ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

// Stores the league's stratagems where other maps store the player's own.
void storeStratagems(const Of<CrossleagueGCMessage::GC_CROSS_LG_STRATAGEM_PANEL>& league) {
  List<CivilOfficialData> officials;
  for (const CrossLgStatagemMsgModelData& one : league.stratagems)
    officials.push_back({one.civilTmplId, one.headIcon, one.leftCdTime, one.lifeTime, one.cdTime,
                         one.buffName, one.buffDesc, one.buffType, one.buffTmplId, one.effectIconId,
                         one.suitTerrains, one.cityBelong, one.battleState, one.extraInfo});
  CrossWorldModelLocator& map = CrossWorldModelLocator::getInstance();
  map.hasLeagueStratagems = true;
  map.civilOfficialsTime = Clock::millis();
  map.set(map.civilOfficials, officials);
}

}  // namespace

RECEIVE(CrossleagueGCMessage)
    .on(GC_CROSS_LG_OPEN_MAP, openMap)
    .on(GC_CROSS_LG_SIGNUP_PANEL, leaveMap)
    .on(GC_CROSS_LG_VOTE_PANEL, leaveMap)
    .on(GC_CROSS_LG_GIVEUP_PANEL, leaveMap)
    .on(GC_CROSS_LG_BATTLE_SEASON_PANEL, leaveMap)
    .on(GC_CROSS_LG_SEASON_REWARD, leaveMap)
    .on(GC_CROSS_LG_STATE_CHANGE, askForStage)
    .on(GC_CROSS_LG_STRATAGEM_PANEL, storeStratagems)
    .on(GC_CROSS_LG_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
        [](const auto& held) { CrossWorldModelLocator::getInstance().updateCityOccupyInfos(held.citys); });

}  // namespace game
