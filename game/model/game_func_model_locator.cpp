/*
 * Keeps the functions and window tabs that are available, as flags and as a list of window ids,
 * and announces changes to the views. A list from the server is completed with the recharge
 * windows on offer, filtered by what the operator has closed, and then split into functions and
 * windows by FIRST_WINDOW. Conditional states take another path, which also stores badge values by
 * the address of the flag, so that a menu bound later still receives them. Logout clears these
 * marks only; the other flags and the tabs last until the next complete list.
 */
#include "game/model/game_func_model_locator.h"

#include "framework/core/responder/n_responder.h"
#include "framework/core/singleton_factory.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/constant/application_cmd.h"
#include "game/constant/others_type.h"
#include "game/constant/shell_events.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_table.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/net/message/character.h"

namespace game {
namespace {

// Tabs that are always available, whatever the server sends.
constexpr i32 ALWAYS_OPEN[] = {WindowType::WINDOW_JACKPOT,       WindowType::WINDOW_ZHANLING,
                               WindowType::WINDOW_ZHANLING_TASK, WindowType::WINDOW_DISCOUNT_SHOP,
                               WindowType::WINDOW_DISCOUNT_TASK, WindowType::WINDOW_RESOURCE_All,
                               WindowType::WINDOW_ZHAISHENG,     WindowType::WINDOW_ZHAISHENG_LING};

// The hero-star tabs open and close together.
constexpr i32 HERO_STAR_TABS[] = {WindowType::WINDOW_JIANGXING_CHALLENGE, WindowType::WINDOW_HERO_STAR_IMAGE,
                                  WindowType::WINDOW_ZHANXING};

// Only the first hero-star id stands for the whole group; the other two ids yield just themselves.
List<i32> tabsWith(i32 windowId) {
  if (windowId == HERO_STAR_TABS[0]) return {std::begin(HERO_STAR_TABS), std::end(HERO_STAR_TABS)};
  return {windowId};
}

bool contains(const List<i32>& list, i32 id) { return std::ranges::find(list, id) != list.end(); }

// The configured value is the lowest level that sees the window: with 30, level 29 is refused and
// level 30 accepted. Zero or less means that it is not offered.
bool checkOpenByLevel(std::string_view serviceNodeName) {
  i32 level = ServiceManager::getValueFromAppOrGlobal(serviceNodeName).toInt();
  return level > 0 && player().level >= level;
}

// The recharge windows that the operator offers on this device at the player's level, or all others.
List<i32> rechargeWindows(bool offered) {
  using namespace OthersType;
  const bool isIos = SystemManager::isIOS();
  const bool isAndroid = SystemManager::isAndroid() && !isBuiltFor("steamTw");
  const std::pair<i32, bool> ways[] = {
      {WINDOW_MY_CARD, !isIos && checkOpenByLevel("openMyCard")},
      {WINDOW_XIN_YONG_KA, !isIos && checkOpenByLevel("openXyk")},
      {WINDOW_LUM_SEE, (!isIos || GameConfig::language == "th_TH") && checkOpenByLevel("openLumseeRecharge")},
      {WINDOW_CPI_TW, isAndroid && checkOpenByLevel("openCpiTw")},
      {WINDOW_HEYSHELL, !isIos && checkOpenByLevel("openVnCard")},
      {WINDOW_HALO, !isIos && checkOpenByLevel("openHalo")},
      {WINDOW_MOL, !isIos && checkOpenByLevel("openMol")},
      {WINDOW_QQ_VIP, GameConfig::isInWebFrame()},
      {WINDOW_ISTAR, !isIos && checkOpenByLevel("openistar")},
  };
  List<i32> windows;
  // Both answers come from one table, so a window is either offered or closed, never both or
  // neither.
  for (const auto& [window, isOpen] : ways)
    if (isOpen == offered) windows.push_back(window);
  return windows;
}

}  // namespace

List<i32> closedPayments() { return rechargeWindows(false); }

List<i32> closedFunctions() {
  List<i32> closed;
  Text list = ServiceManager::getValueFromAppOrGlobal("closeFunctions").toText();
  // For "12,1005" the steps start at 0 and 3, and the next start, 8, ends the loop. The cap at
  // size() matters after the last comma: adding 1 to the "not found" value of find would wrap
  // around to 0 and start again.
  for (std::size_t at = 0; at < list.size(); at = std::min(list.find(',', at), list.size()) + 1)
    closed.push_back(Value(list.substr(at, list.find(',', at) - at)).toInt());
  return closed;
}

GameFuncModelLocator& GameFuncModelLocator::instance() { return SingletonFactory<GameFuncModelLocator>(); }

// The level may arrive later than the list of functions, and it increases.
static void followLevel(GameFuncModelLocator& functions) {
  // setOpenlist calls this for each list it gets, but a second binding would only repeat the work.
  static bool follows = false;
  if (std::exchange(follows, true)) return;
  player().bind(player().level, &functions, [&functions] {
    // The operator's list is read again at each change of level, because it may differ from the
    // one at login.
    const List<i32> closed = closedFunctions();
    for (i32 window : rechargeWindows(true))
      if (!contains(closed, window)) functions.openclientSystemList(window, true);
  });
}

void GameFuncModelLocator::setOpenlist(List<i32> funcTypeList, bool update) {
  if (!update) {
    reset();
    windowOpenList_.assign(std::begin(ALWAYS_OPEN), std::end(ALWAYS_OPEN));
  }
  // Added before the filter below, so that closedFunctions can also remove a recharge window. The
  // ALWAYS_OPEN tabs are already in place and do not pass through it.
  for (i32 window : rechargeWindows(true)) funcTypeList.push_back(window);
  List<i32> closed = closedFunctions();
  for (i32 id : funcTypeList) {
    if (contains(closed, id)) continue;
    // Id 999 is still a function, 1000 is the first window.
    id >= FIRST_WINDOW ? openWindow(id) : openFunction(id);
  }
  // The tabs opened above were added silently; this one event reports them together.
  NResponder::dispatch(ShellEvents::TABS_LISTED, windowOpenList_, update);
  followLevel(*this);
}

void GameFuncModelLocator::openWindow(i32 id) {
  if (id == OthersType::WINDOW_VERY && services().veryType != 0) set(very, true);
  if (id == WindowType::WINDOW_ADORN) set(adorn_open, true);
  openclientSystemList(id);
}

void GameFuncModelLocator::openFunction(i32 id) {
  open(id);
  for (i32 tab : tabsOfFunction(id)) openclientSystemList(tab);
}

// Closing a function clears its flag but keeps its tabs, because many flags are only marks or shortcuts on
// the home screen.
void GameFuncModelLocator::closeList(const List<i32>& funcTypeList) {
  for (i32 id : funcTypeList) {
    // A window may have a flag as well. Looking it up first avoids the error log of
    // getPropertyByID for windows that have none.
    if (id < FIRST_WINDOW || flagOfFunction(id)) close(id);
    if (id >= FIRST_WINDOW) closeclientSystemList(id);
  }
}

void GameFuncModelLocator::conditionOpenList(const List<ConditionCharFuncInfoData>& funcs) {
  // A closed function passes an empty value, so conditionOpen changes its flag and leaves its
  // stored marks alone.
  for (const ConditionCharFuncInfoData& condition : funcs)
    if (bool* flag = getPropertyByID(condition.funcId))
      conditionOpen(*flag, condition.state != 0, condition.state != 0 ? condition.extraInfo.json() : Value{});
  open(GameFuncType::OPEN_KAKAO_REWARD);
  open(GameFuncType::OPEN_KAKAO_INVITE);
}

// The flag must be the member itself, not a copy, because its address is the key of marks_ and
// decides whether the activity rules apply.
void GameFuncModelLocator::conditionOpen(const bool& flag, bool open, const Value& arg) {
  set(const_cast<bool&>(flag), open);
  // the server opens the activities when the player has the required level
  if (&flag == &gameActivity) player().newActivity_LevelEbale = open;
  if (!arg.isTable()) return;
  Marks& marks = marks_[&flag];
  if (&flag == &gameActivity && arg.has("count")) {
    // The comparison needs the old count, so it must precede the update of marks.arg. A rise from
    // 2 to 3 sets hasNewActivity, a fall to 1 leaves it as it was, and 0 clears it.
    const i32 count = arg["count"].toInt();
    hasNewActivity = count >= 1 && (hasNewActivity || count > marks.arg["count"].toInt());
  }
  std::erase_if(marks.menus, [](const MenuEntry& each) { return !each.menu; });
  if (marks.menus.empty()) {
    marks.arg = arg;
    return;
  }
  if (!marks.arg.isTable()) marks.arg = Value::table();
  // With a stored count of 3, a new {shine: 1} leaves both values for menus bound later, while
  // present menus receive only the shine.
  for (const auto& [mark, value] : arg.entries()) marks.arg.set(mark, value);
  for (const MenuEntry& each : marks.menus) each.dress(arg);
}

void GameFuncModelLocator::forgetMarks() {
  hasNewActivity = false;
  // The zeros must be explicit, because a menu ignores values that are missing and would keep its
  // old badge.
  const Value none = Value::table({{"count", 0}, {"shine", 0}, {"alert", 0}});
  for (auto& [flag, marks] : marks_) {
    marks.arg = {};
    for (const MenuEntry& each : marks.menus)
      if (each.menu) each.dress(none);
  }
}

void GameFuncModelLocator::setMenu(const bool& flag, MenuEntry entry) {
  Marks& marks = marks_[&flag];
  // Binding the same menu again replaces its entry, and entries of destroyed menus are dropped.
  std::erase_if(marks.menus,
                [&](const MenuEntry& each) { return !each.menu || each.menu.get() == entry.menu.get(); });
  // The values may have arrived before the menu was created.
  if (marks.arg.isTable()) entry.dress(marks.arg);
  marks.menus.push_back(std::move(entry));
}

bool* GameFuncModelLocator::getPropertyByID(i32 id) const {
  if (bool GameFuncModelLocator::*flag = flagOfFunction(id))
    return &(const_cast<GameFuncModelLocator*>(this)->*flag);
  Log::fatal(this, "getPropertyByID未找到对应的功能 ID:", id);
  return nullptr;
}

void GameFuncModelLocator::setOpen(i32 funcID, bool open) {
  if (bool* flag = getPropertyByID(funcID)) set(*flag, open);
}

bool GameFuncModelLocator::isOpen(i32 id) const {
  // Where an id has a flag, the flag decides; the tab list is asked only for ids without one.
  bool* flag = getPropertyByID(id);
  return flag ? *flag : getWindowTabOpen(id);
}

bool GameFuncModelLocator::getWindowTabOpen(i32 windowId) const {
  return contains(windowOpenList_, windowId);
}

void GameFuncModelLocator::openclientSystemList(i32 openId, bool showTabNow) {
  for (i32 tab : tabsWith(openId)) {
    // Skipping known tabs keeps the list free of duplicates and lets followLevel offer the same
    // windows repeatedly without new events.
    if (contains(windowOpenList_, tab)) continue;
    windowOpenList_.push_back(tab);
    if (showTabNow) NResponder::dispatch(ShellEvents::TAB_SET, tab, true, -1);
  }
}

void GameFuncModelLocator::closeclientSystemList(i32 openId) {
  List<i32> tabs = tabsWith(openId);
  std::size_t closed = std::erase_if(windowOpenList_, [&](i32 id) { return contains(tabs, id); });
  // A single tab is announced only if it was removed, the hero-star group in any case.
  if (closed > 0 || tabs.size() > 1) NResponder::dispatch(ShellEvents::TABS_CLOSED, tabs);
}

// Tokens depend on the player's items, and mail on its own messages, so their marks are kept.
void GameFuncModelLocator::reset() {
  // The names are compared as text, so renaming one of these two flags requires the same change
  // here, or a complete list would clear it.
  for (const Property& property : properties())
    if (property.name != "officalToken" && property.name != "openEmail") setProperty(property.name, false);
}

// The model is fetched when the logout is heard, not while this static object is being
// constructed.
static const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME,
                                [] { functions().forgetMarks(); }};

}  // namespace game
