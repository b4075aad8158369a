/*
 * Follows the cross country quest through its phases. The panel replies set the current phase and,
 * from the match on, the player's side; the quest info fills the list of cities and the fights
 * derived from it. The start notice switches the battle on or off, and the end of the battle or of
 * the quest forgets the side, marks the cities as settled and leads back from the map to the quest
 * panel.
 */
#include "game/net/message/crossquest.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/activity_type.h"
#include "game/constant/battle_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {

using namespace CrossquestGCMessage;

// The order of the values matters: enterPhase compares them with MATCH, so 1 and 2 open the
// ranking's tab, while 5 and 6 close it.
enum Phase { PREVIEW = 1, MATCH = 2, CITY = 5, CITY_AND_WINNER = 6 };

void takeSide(i32 camp) { CrossWorldModelLocator::getInstance().setOwnSide(MapKind::CrossCountry, camp); }
void forgetSide() { CrossWorldModelLocator::getInstance().forgetOwnSide(MapKind::CrossCountry); }

// The server tells which of the matched countries is the player's; the camp follows from its place in the
// list.
void takeMatchedSide(const Of<GC_MATCH_PANEL_INFO>& match) {
  // The order is the rule itself: the first country of the match gets the first camp, and so on.
  // If the player's country is second in the list, he fights for COUNTRY_SHUDI.
  constexpr i32 CAMPS[] = {BattleType::COUNTRY_JIANGDONG, BattleType::COUNTRY_SHUDI,
                           BattleType::COUNTRY_HEBEI};
  const auto& countries = match.matchCountryInfos;
  const auto own = std::ranges::find(countries, match.selfNewCountryIndex,
                                     &CrossQuestMatchCountryModelData::newCountryIndex);
  const auto place = static_cast<std::size_t>(own - countries.begin());
  // Without a match, or with a country beyond the third place, the side stays as it was.
  if (own != countries.end() && place < std::size(CAMPS)) takeSide(CAMPS[place]);
}

// The ranking has a tab until the fight for the cities begins.
template <Phase phase>
void enterPhase() {
  crossCountry().currentState = phase;
  if (phase <= MATCH)
    functions().openclientSystemList(WindowType::WINDOW_CROSS_COUNTRY_SCORE, true);
  else
    functions().closeclientSystemList(WindowType::WINDOW_CROSS_COUNTRY_SCORE);
}

// Ids and statuses are parallel lists. Only a status of 0 makes a fight, and the shorter list sets
// the limit: ids 11, 12, 13 with statuses 0, 1 give one fight, for city 11.
void storeQuest(const Of<GC_CROSS_QUEST_INFO>& info) {
  crossCountry().questCityIds = info.questCityIds;
  crossCountry().questCityStatus = info.questCityStatus;
  List<ActivityInfoData> fights;
  for (std::size_t i = 0; i < std::min(info.questCityIds.size(), info.questCityStatus.size()); ++i)
    if (info.questCityStatus[i] == 0)
      fights.push_back({.activityType = ActivityType::CITY_ATK_DEF,
                        .activityName = info.questName,
                        .status = ActivityStatus::IN_PROGRESS,
                        .parameters = {std::to_string(info.questCityIds[i])}});
  crossCountry().set(crossCountry().activities, fights);
}

// Any status other than 0 means that the city is no longer fought for; see storeQuest.
void settleCities() { std::ranges::fill(crossCountry().questCityStatus, 1); }

void leaveMap() {
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  CrossquestCGMessage::CG_OPEN_CROSS_QUEST_PANEL();
}

void start(const Of<GC_CROSS_QUEST_START>& told) {
  // The exchange stores the new state and returns the old one, so a repeated start notice does not
  // request the panel again.
  const bool wasInBattle = std::exchange(crossCountry().isInBattle, told.start > 0);
  settleCities();
  if (crossCountry().isInBattle) {  // shows the way to the cities to a player who is waiting for the battle
    if (!wasInBattle && WindowManager::isOpen(WindowType::WINDOW_CROSS_COUNTRY_TASK))
      CrossquestCGMessage::CG_OPEN_CROSS_QUEST_PANEL();
    return;
  }
  forgetSide();
  // A player on another screen stays there; only the side and the hangup are reset for him.
  if (ScreenManager::currentScreen() == ScreenType::CROSS_COUNTRY_SCREEN) leaveMap();
  HangupMediator& hangup = HangupMediator::of(CrossWorldModelLocator::getInstance());
  hangup.clearMoveData();
  hangup.doStopHangup();
}

}  // namespace

RECEIVE(CrossquestGCMessage)
    .on(GC_TRAILER_PANEL_INFO, enterPhase<PREVIEW>)
    .on(GC_MATCH_PANEL_INFO,
        [](const auto& match) {
          enterPhase<MATCH>();
          takeMatchedSide(match);
        })
    .on(GC_CROSS_QUEST_ONE_DETAILINFOS, enterPhase<CITY>)
    .on(GC_CROSS_QUEST_TWO_DETAILINFOS,
        [](const auto& quest) {
          enterPhase<CITY_AND_WINNER>();
          // Here the server names the camp itself, so no place in a list is needed.
          takeSide(quest.selfCountryTypeId);
        })
    .on(GC_CROSS_QUEST_INFO, storeQuest)
    .on(GC_CROSS_QUEST_START, start)
    .on(GC_CROSS_QUEST_OVER,
        [] {
          ScreenManager::hideLoading();
          crossCountry().isInBattle = false;
          forgetSide();
        })
    .after(GC_CROSS_QUEST_OVER, [] {
      // Settles the cities before the panel is requested, so that no city still counts as
      // contested when it opens.
      settleCities();
      leaveMap();
    });

}  // namespace game
