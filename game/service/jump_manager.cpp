/*
 * Turns a pair of kind and id, or a single interface number, into the opening of a view. The table
 * ROADS gives each kind a test for its ids and a function that goes there. The public methods all
 * look it up through roadOf, so leadsSomewhere and the jumps apply the same tests. Windows
 * registered with askFor send their request instead of opening directly.
 */
#include "game/service/jump_manager.h"

#include <map>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/screen_type.h"
#include "game/model/player_model_locator.h"
#include "game/service/battle_manager.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

constexpr i32 LAST_SCREEN_NUMBER = 1000;

// Other screens belong to the login or need permission from the server.
constexpr i32 SCREENS_TO_GO_TO[] = {ScreenType::GAMEWORLD_SCREEN,
                                    ScreenType::GAMEWORLD_SCREEN_PALACE,
                                    ScreenType::MISSION_SCREEN,
                                    ScreenType::WORLD_SCREEN,
                                    ScreenType::ARENA_SCREEN,
                                    ScreenType::BIOGRAPHIES_SCREEN,
                                    ScreenType::ACTIVITY_SCREEN,
                                    ScreenType::PRIOR_ORDER_SCREEN,
                                    ScreenType::CROSS_WORLD_SCREEN,
                                    ScreenType::RESOURCE_WORLD_SCREEN,
                                    ScreenType::RANKRACE_SCREEN,
                                    ScreenType::DREAMLAND_SCREEN,
                                    ScreenType::CROSS_TOURNAMENT_SCREEN,
                                    ScreenType::IOS_TAKE_SCREEN};

// Screens missing from the list above are refused, so a jump to them ends with a warning in the
// log.
bool isScreenToGoTo(i32 id) { return std::ranges::count(SCREENS_TO_GO_TO, id) > 0; }
bool isAny(i32 id) { return id > 0; }

void goToRaid(i32 raid) {
  BattleManager::gotoRaidID = raid;
  BattleManager::gotoChapterByID(0, raid);
}

std::map<i32, void (*)()>& askedWindows() {
  // Created on first use, so askFor also works from initializers of static objects in other files.
  static std::map<i32, void (*)()> windows;
  return windows;
}

void goToWindow(i32 window) {
  // A registered window must still pass hasWindow, because roadOf tests the id before this
  // function runs.
  const auto asked = askedWindows().find(window);
  asked == askedWindows().end() ? WindowManager::setCurrentWindow(window) : asked->second();
}

struct Road {
  i32 kind;
  bool (*leadsSomewhere)(i32 id);
  void (*go)(i32 id);
};
const Road ROADS[] = {
    {JumpManager::WINDOW, WindowManager::hasWindow, goToWindow},
    {JumpManager::SCREEN, isScreenToGoTo, ScreenManager::setCurrentScreen},
    {JumpManager::RAID, isAny, goToRaid},
    {JumpManager::CITY, isAny, [](i32 city) { WorldMediator::home().gotoWorldCityPlace(city); }}};

const Road* roadOf(i32 kind, i32 id) {
  const Road* road = std::ranges::find(ROADS, kind, &Road::kind);
  // An unknown kind and an id that fails its test both give null; callers need not tell them
  // apart.
  return road != std::end(ROADS) && road->leadsSomewhere(id) ? road : nullptr;
}

i32 numberIn(const Text& text) { return Value(text).toInt(); }
// The limit itself is a screen: 1000 gives SCREEN, 1001 gives WINDOW.
i32 kindOfInterface(i32 id) { return id > LAST_SCREEN_NUMBER ? JumpManager::WINDOW : JumpManager::SCREEN; }

}  // namespace

// With kind 9 and id 1200 there is no road, so window 1200 is tried; with kind 9 and id 5 only the
// warning follows. A known kind that refuses its id takes the same second try. Windows are hidden
// only once a road is found, so a failed jump leaves the current view as it was.
void JumpManager::jump(i32 kind, i32 id) {
  const Road* road = roadOf(kind, id);
  // Unknown kind: uses the window with this number.
  if (!road && id > LAST_SCREEN_NUMBER) road = roadOf(WINDOW, id);
  if (!road) return Log::warn(classOf<JumpManager>, "no such place", kind, id);
  if (road->kind != WINDOW) WindowManager::hideAllWindow();  // windows would cover the screen
  road->go(id);
}

void JumpManager::jump(const List<Text>& guideParameters) {
  if (guideParameters.size() < 2) return;
  const i32 kind = numberIn(guideParameters[0]);
  // Set on every jump with parameters, so that a later jump to another kind clears it. {"3",
  // "105"} sets it to true and goes to raid 105.
  player().isQuestIn = kind == RAID;
  jump(kind, numberIn(guideParameters[1]));
}

// Agrees with jumpToInterface: the second try in jump changes nothing here, because numbers above
// the limit are already looked up as windows.
bool JumpManager::leadsSomewhere(const Text& interfaceId) {
  const i32 id = numberIn(interfaceId);
  return roadOf(kindOfInterface(id), id) != nullptr;
}

// A later registration for the same window replaces the earlier one.
void JumpManager::askFor(i32 window, void (*asks)()) { askedWindows()[window] = asks; }

void JumpManager::jumpToInterface(const Text& interfaceId) {
  const i32 id = numberIn(interfaceId);
  jump(kindOfInterface(id), id);
}

}  // namespace game
