// Determines the screen that follows a battle, depending on its type.
#include "framework/logger/log.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/armyraid.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crossregimentwar.h"
#include "game/net/message/crosssupremeclient.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/expedition.h"
#include "game/net/message/fiveelementsbattle.h"
#include "game/net/message/herostar.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/cross_training_model_locator.h"
#include "game/service/openings.h"
#include "game/service/supreme_model_locator.h"
#include "game/service/tutorial_modal.h"

namespace game::BattleTypeManager {
namespace {

using namespace ScreenType;
using namespace WindowType;

// Also the lower bound in screenOf: a previous screen with a smaller number is replaced by this
// one.
constexpr i32 HOME = GAMEWORLD_SCREEN;
// Placeholders for screens that depend on the situation.
constexpr i32 BACK = -1, BY_DUEL_MAP = -2, BY_CROSS_MODE = -3, BY_CROSS_RESULT = -4;
// Limits the wait in awaitDefeatDialogue, so that a missing answer cannot block input for good.
constexpr i64 DIALOGUE_PATIENCE = 5000;

// The window is a template parameter so that open<...> is a plain function without arguments,
// which fits the pointer in Way and can stand in a constexpr table.
template <i32 window>
void open() {
  WindowManager::setCurrentWindow(window);
}
// This and the functions below wrap requests that need arguments or an instance, so that they too
// fit the pointer in Way.
void askPermit() { ExpeditionCGMessage::CG_EXPEDITION_PERMIT(); }
void askTower() { HerostarCGMessage::CG_TOUGHEN(); }
void askCrossArena() { CrossarenaclientCGMessage::CG_CROSS_ARENA(0); }
void askSchedule() { CrosssupremeclientCGMessage::CG_CROSS_SUPREME_SCHEDULE(); }
void askLegion() { ArmyraidCGMessage::CG_ARMY_RAID_PANEL(0); }
void askTeamWar() { CrossteambattleCGMessage::CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL(1); }
void enterPortal() { supreme().enterPortal(); }
void enterHouse() { CrossTrainingModelLocator::instance().enterHouse(); }
void openBiography() { NResponder::dispatch(ApplicationCMD::OPEN_BIOGRAPHIES_WINDOW); }
void openEndlessCopies() { WindowManager::showWindow(LEGION_COPY_AT, LegionView::Endless); }
void retreatInDream() { DreamlandCGMessage::CG_DREAM_LAND_CITY_RETREAT(dream().grade); }
// Relies on battle().curDifficult still holding the difficulty of the battle just left, because
// the stages are requested for it.
void openElementStages() {
  battle().isWuxingMain = false;
  open<WINDOW_FIVE_ELEMENTS_ARRAY>();
  FiveelementsbattleCGMessage::CG_FEB_STAGE_PANEL(player().elementId, battle().curDifficult);
}

// The next screen and an additional action.
struct Way {
  // The default returns to the previous screen; a null action means that nothing follows the
  // change of screen.
  i32 screen = BACK;
  void (*then)() = nullptr;
};
// The defaults describe an ordinary battle, and a table entry states only what differs.
// BATTLE_TYPE_MORE, for example, changes just the line-up: cancelling goes back, leaving the
// battlefield leads home, and closing the result goes back.
struct Route {
  i32 type;
  i32 lineUp = WINDOW_BATTLE_BEGIN;
  Way cancel = {BACK};   // when leaving the line-up
  Way leave = {HOME};    // when leaving the battlefield
  Way confirm = {BACK};  // when closing the result
  bool isQuiet = false;  // raises no event for the end of the battle
};

// Searched from the top by type, so a second entry for the same type would have no effect.
// Designated initializers must keep the order of the fields in Route. For BATTLE_TYPE_TOWER,
// closing the result goes home and then runs askTower.
constexpr Route ROUTES[] = {
    {.type = BATTLE_TYPE_SIMPLE, .lineUp = WINDOW_BATTLE_BEGIN_RAID, .confirm = {MISSION_SCREEN}},
    {.type = BATTLE_TYPE_MORE, .lineUp = WINDOW_BATTLE_BEGIN_RAID},
    {.type = BATTLE_TYPE_SPECIAL, .cancel = {GAMEWORLD_SCREEN_PALACE}},
    {.type = BATTLE_TYPE_COUNTRY, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_FOG, .leave = {WORLD_SCREEN}, .confirm = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_SINGLE, .leave = {BY_DUEL_MAP}},
    {.type = BATTLE_TYPE_TRIBE, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_ARENA, .lineUp = WINDOW_BATTLE_BEGIN_ARENA},
    {.type = BATTLE_TYPE_TOWER, .lineUp = WINDOW_BATTLE_BEGIN_TOWER, .confirm = {HOME, askTower}},
    {.type = BATTLE_TYPE_CROSS, .leave = {BY_CROSS_MODE}, .confirm = {BY_CROSS_RESULT}},
    {.type = BATTLE_TYPE_CROSSARENA, .lineUp = WINDOW_CROSSARENA_BEGIN, .confirm = {BACK, askCrossArena}},
    {.type = BATTLE_TYPE_EXPEDITION,
     .cancel = {BACK, askPermit},
     .leave = {BACK},
     .confirm = {HOME, askPermit}},
    {.type = BATTLE_TYPE_SUPREME,
     .lineUp = WINDOW_BATTLE_BEGIN_SUPREME,
     .leave = {HOME, askSchedule},
     .confirm = {BACK, enterPortal}},
    {.type = BATTLE_TYPE_RANDOMEVENT, .lineUp = WINDOW_BATTLE_BEGIN_RANDOMEVENT, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_JIANGXING,
     .cancel = {BACK, open<WINDOW_JIANGXING_CHALLENGE>},
     .confirm = {HOME, open<WINDOW_JIANGXING_CHALLENGE>}},
    {.type = BATTLE_TYPE_COPY, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_BIOGRAPHY,
     .cancel = {BIOGRAPHIES_SCREEN, openBiography},
     .confirm = {BIOGRAPHIES_SCREEN, openBiography},
     .isQuiet = true},
    {.type = BATTLE_TYPE_RESBATTLE_ZL, .lineUp = WINDOW_RESOURCE_BATTLE_BEGIN},
    {.type = BATTLE_TYPE_RESBATTLE_LD, .lineUp = WINDOW_RESOURCE_BATTLE_BEGIN},
    {.type = BATTLE_TYPE_TEARMWAR,
     .lineUp = WINDOW_TEAMWAR_BATTLE_BEGIN,
     .confirm = {BACK, askTeamWar},
     .isQuiet = true},
    {.type = BATTLE_TYPE_ZHULU,
     .lineUp = WINDOW_ZHULU_BATTLE,
     .leave = {BACK},
     .confirm = {BACK, open<WINDOW_ZHULU>},
     .isQuiet = true},
    {.type = BATTLE_TYPE_CROSS_TRAINING,
     .lineUp = WINDOW_BATTLE_BEGIN_CROSS_TRAINING,
     .confirm = {BACK, enterHouse}},
    {.type = BATTLE_TYPE_KILL_DZ, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_DYNASTY, .leave = {WANGCHAO_SCREEN}},
    {.type = BATTLE_TYPE_FIVE_ELEMENTS,
     .lineUp = WINDOW_FIVE_ELEMENTS_BATTLE,
     .cancel = {BACK, openElementStages},
     .leave = {BACK},
     .confirm = {BACK, openElementStages},
     .isQuiet = true},
    {.type = BATTLE_TYPE_CROSS_RANK, .lineUp = WINDOW_RANKRACE_BEGIN, .leave = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_LEGION_ENDLESS,
     .lineUp = WINDOW_LEGION_ENDLESS_BATTLE,
     .cancel = {BACK, openEndlessCopies},
     .leave = {BACK},
     .confirm = {BACK, openEndlessCopies},
     .isQuiet = true},
    {.type = BATTLE_TYPE_LEGION_PASS, .leave = {BACK}, .confirm = {BACK, askLegion}, .isQuiet = true},
    {.type = BATTLE_TYPE_PEOPLEPUB, .leave = {WORLD_SCREEN}, .confirm = {WORLD_SCREEN}},
    {.type = BATTLE_TYPE_DREAMLAND,
     .lineUp = WINDOW_BATTLE_BEGIN_DREAMLAND,
     .cancel = {DREAMLAND_SCREEN, retreatInDream},
     .confirm = {DREAMLAND_SCREEN},
     .isQuiet = true},
    {.type = BATTLE_TYPE_COUNTRYWAR, .confirm = {BACK, open<WINDOW_COUNTRY_WAR>}, .isQuiet = true},
    {.type = BATTLE_TYPE_FIGHTSOUL_MYSTERY,
     .lineUp = WINDOW_BATTLE_BEGIN_FIGHTSOUL_MYSTERY,
     .cancel = {BACK, open<WINDOW_FIGHTSOUL_MYSTERY>},
     .confirm = {BACK, open<WINDOW_FIGHTSOUL_MYSTERY>}},
};

// A type without an entry, such as BATTLE_TYPE_GUIDE, gets the defaults of Route. The result is a
// copy because that fallback is a temporary.
Route routeOf(i32 type) {
  const Route* route = std::ranges::find(ROUTES, type, &Route::type);
  return route == std::end(ROUTES) ? Route{type} : *route;
}

// Several cross-server modes share a battle type; the first condition that is met determines the map.
i32 crossScreen(i32 way) {
  // The state of the cross-server map decides together with the enabled functions: a function may
  // be on while the player is on another map.
  const auto& map = CrossWorldModelLocator::getInstance();
  const i32 allianceScreen = map.isLeagueWarOver ? HOME : CROSSALLIANCE_SCREEN;
  using Mode = std::pair<bool, i32>;
  // Each pair joins a condition with its screen. The screen can be HOME although the condition
  // holds, as for a team war whose map is not open; the search then ends there and tries no later
  // mode.
  const Mode country{crossCountry().isInBattle, CROSS_COUNTRY_SCREEN},
      world{functions().crossBattle, CROSS_WORLD_SCREEN},
      team{functions().crossTeam,
           map.crossCountryTeamState == RegimentWarState::MAP_IS_OPEN ? CROSSTEAM_SCREEN : HOME},
      farArmy{CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map),
              CROSS_WORLD_FAR_ARMY_SCREEN},
      allianceOpen{functions().crossAllianceOpen, allianceScreen},
      onAllianceMap{map.isCrossAlliance, allianceScreen},
      jiudingOpen{functions().crossJiuding, CROSS_JIUDING_SCREEN},
      onJiudingMap{map.isCrossJiuDing, CROSS_JIUDING_SCREEN};
  // If several wars are open, the one on whose map the player is.
  for (const Mode& mode :
       {country, farArmy, Mode{map.isCrossCountryTeam && functions().crossTeam, team.second},
        Mode{map.isCrossAlliance && functions().crossAllianceOpen, allianceScreen},
        Mode{map.isCrossJiuDing && functions().crossJiuding, CROSS_JIUDING_SCREEN}})
    if (mode.first) return mode.second;
  // Takes the first mode whose condition holds, so the order in the lists below is the priority.
  // If none holds, the player goes home.
  auto first = [](std::initializer_list<Mode> modes) {
    const Mode* mode = std::ranges::find(modes, true, &Mode::first);
    return mode == modes.end() ? HOME : mode->second;
  };
  // The lists differ in order and in what they ask. Suppose isCrossJiuDing and
  // functions().crossTeam are set and everything else is off: here the team mode wins, as
  // crossJiuding is off, while the next list meets onJiudingMap first and gives
  // CROSS_JIUDING_SCREEN.
  if (way == BY_DUEL_MAP) return first({country, world, team, allianceOpen, jiudingOpen});
  if (way == BY_CROSS_MODE) return first({country, world, onJiudingMap, farArmy, team, allianceOpen});
  // Here the alliance counts only if the player is on its map; the open function alone is not
  // enough, unlike in the two lists above.
  return first({country, farArmy, world, onAllianceMap, onJiudingMap, team});
}

// Turns a placeholder into a real screen. The answer depends on the present state of the models
// and on the previous screen, so it must be asked for before the screen changes.
i32 screenOf(const Way& way) {
  // Outside cross-server battles a duel returns to one of two maps. In a cross-server battle the
  // placeholder passes on to crossScreen below.
  if (way.screen == BY_DUEL_MAP && !battle().isCrossBattle)
    return battle().isWangchaoBattle ? WANGCHAO_SCREEN : WORLD_SCREEN;
  // BACK is negative too, so it is excluded first; the other negative values are cross-server
  // placeholders, and the rest are real screens.
  if (way.screen != BACK) return way.screen < 0 ? crossScreen(way.screen) : way.screen;
  const i32 previous = ScreenManager::previousScreen();
  // Going back to the battle screen would show the finished battle again, so home takes its place.
  return previous == BATTLE_SCREEN || previous < HOME ? HOME : previous;
}

// Changes the screen first and runs the action afterwards. battleEndConfirm does the two steps
// separately to raise an event between them.
void take(const Way& way) {
  ScreenManager::setCurrentScreen(screenOf(way));
  if (way.then) way.then();
}

// Blocks input until the dialogue arrives, the time is up or the connection is lost.
void awaitDefeatDialogue(const OnDialogue& onDialogueList) {
  // Both listeners and the timeout are registered on this object. The copy of the pointer in end
  // keeps it alive after the function has returned.
  auto wait = make<Object>();
  auto end = [wait] {
    TutorialModal::instance().unlockStage();
    wait->endAll();
  };
  NResponder::add(ApplicationCMD::GC_DIALOGUE_LIST, wait.get(), [=](const List<DialogueStepInfoData>& lines) {
    // Unlocks input before the lines are handed over. Timeout and logout run end alone, so
    // onDialogueList is not called for them.
    end();
    onDialogueList(lines);
  });
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, wait.get(), end);
  setTimeout(wait.get(), DIALOGUE_PATIENCE, end);
  // The lock and the request follow the registrations, so an answer always finds its listener and
  // the lock always has a way to end.
  TutorialModal::instance().lockStage();
  DialogueCGMessage::CG_REQUEST_BATTLEFAIL_DIALOGUE();
}

}  // namespace

void goBack() { take({BACK}); }

// Chooses the window by the given type, not by battle().battleType.
void showBattleBeginWin(i32 type) {
  const i32 window = routeOf(type).lineUp;
  if (type == BATTLE_TYPE_DREAMLAND) {
    if (WindowManager::isOpen(window)) return;  // an open window receives its counters itself
    WindowManager::hideAllWindow();
  }
  // It takes the place of a former battle's, which may be the same window. One that closes forgets who may
  // fight: that is known of this battle already.
  const List<Text> allowed = battle().onbattleHeroIds;
  // Many routes share a window, but once hidden it no longer counts as open, so it is not hidden
  // again.
  for (const Route& route : ROUTES)
    if (WindowManager::isOpen(route.lineUp)) WindowManager::hideWindow(route.lineUp);
  // Restored between hiding and showing, so the new window finds the list when it opens. It has to
  // be a real copy, as hiding a window clears the original.
  battle().onbattleHeroIds = allowed;
  WindowManager::showWindow(window);
}

void battleBegionCancleClick() {
  const Way way = routeOf(battle().battleType).cancel;
  // Returning to the campaign without a battle changes nothing there, so it need not refresh. The
  // flag must be set before take, which opens the screen that reads it. It applies, for example,
  // to BATTLE_TYPE_SIMPLE when the previous screen was MISSION_SCREEN.
  if (screenOf(way) == MISSION_SCREEN && !way.then) BattleManager::needRefresh = false;
  take(way);
}

void battleReturn() {
  take(routeOf(battle().battleType).leave);
  // Cleared only after take, because screenOf reads it to choose the map after a duel.
  battle().isWangchaoBattle = false;
}

void battleEndConfirm(const OnDialogue& onDialogueList) {
  battle().raidInfo.reset();
  battle().baizhanAnger = 0;
  battle().curRankRaceScore.clear();
  // In this group the player is the attacker, so a win for the defence is his defeat. The call
  // only registers the wait and returns; the steps below run without waiting for the dialogue.
  if (check(Mission) && battle().resultWin == LOCATION_DEFANCE) awaitDefeatDialogue(onDialogueList);

  // A copy taken before the screen changes, so that listeners who alter the battle type cannot
  // affect the steps below.
  const Route route = routeOf(battle().battleType);
  // Passes the screen without the action, which runs at the end. The order is screen, event,
  // action, so listeners of BATTLE_FINISHED are done before a follow-up window or request.
  take({route.confirm.screen});
  Log::debug(&battle(), "screen:", ScreenManager::currentScreen());
  if (!route.isQuiet) NResponder::dispatch(ApplicationCMD::BATTLE_FINISHED);
  if (route.confirm.then) route.confirm.then();
}

}  // namespace game::BattleTypeManager
