/*
 * Checks how the function numbers a server sends become flags, open windows and tabs, and marks on
 * menu entries, and how alerts are remembered as switched off. The tests share single instances of
 * the locators, so what one test opens can still be there when the next begins. Calling
 * setOpenlist with one argument replaces the earlier lists and so gives a known start, while a
 * second argument of true adds to them. Conditions with a JSON payload take another path: they are
 * kept per function and passed on to the entries bound to it.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/others_type.h"
#include "game/constant/window_type.h"
#include "game/model/alert_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_model_locator.h"
#include "game/net/message/character.h"
#include "tests/engine/temp_folder.h"

namespace game {
namespace {

using namespace WindowType;
using testing::ElementsAre;
using testing::IsSupersetOf;

// The state of a menu entry.
struct Marks : Object {
  bool visible = false, shine = false, tip = false;
  i32 count = 0;
  void setVisible(bool value) { visible = value; }
  void setCount(i32 value) { count = value; }
  void setShowShine(bool value) { shine = value; }
  void setShowtip(bool value) { tip = value; }
};

struct FunctionTest : testing::Test {
  // The service locator outlives the fixture, so a key such as closeFunctions left by one test
  // would still shut functions in the next.
  FunctionTest() { service.globalData = Value::table(); }

  TempFolder temp;
  ServiceModelLocator& service = ServiceModelLocator::getInstance();
  GameFuncModelLocator& functions = GameFuncModelLocator::instance();
};

TEST_F(FunctionTest, OpensWhatTheServerListsUnlessItIsClosed) {
  // The x stands between two numbers, so the parser has to get past it to reach 1302. The level of
  // 19 is one below the openHalo value of 20, and the second half of the test continues at 20
  // itself.
  service.globalData = Value::table({{"closeFunctions", "11,x,1302"}, {"openHalo", "20"}});
  service.veryType = 0;
  PlayerModelLocator::instance().level = 19;
  functions.setOpenlist({10, 11, 12, 54, 1302, 1103, 5003, 5003, 219, 999, 2601});
  EXPECT_TRUE(functions.city && functions.world && functions.arena);
  EXPECT_FALSE(functions.mission || functions.very);
  for (i32 open :
       {WINDOW_JACKPOT, WINDOW_DINNER, WINDOW_ZHANXING, WINDOW_HERO_STAR_IMAGE, WINDOW_BATTLE_FRONT, 2601})
    EXPECT_TRUE(functions.isOpen(open)) << open;
  EXPECT_FALSE(functions.getWindowTabOpen(WINDOW_BAG) || functions.getWindowTabOpen(2611));

  service.veryType = 1;
  PlayerModelLocator::instance().level = 20;
  functions.officalToken = true;
  // With true the list is added to the earlier one: arena, which belongs to 54 in the first list,
  // is still set afterwards.
  functions.setOpenlist({WINDOW_ADORN, WINDOW_COUNTRY_WAR_RANK, 2601}, true);
  EXPECT_TRUE(functions.arena && functions.adorn_open && functions.very);
  // A tab can be open without its flag: here the window id opens the tab, but countryWarRank stays
  // false.
  EXPECT_TRUE(functions.getWindowTabOpen(WINDOW_COUNTRY_WAR_RANK) && !functions.countryWarRank);
  // The number of log entries is taken right before the call, so a complaint about a window
  // without a flag would show up as a difference.
  const auto logged = Log::getAllLogs().size();
  functions.setOpenlist({WINDOW_DINNER}, true);
  EXPECT_EQ(Log::getAllLogs().size(), logged) << "most windows have no flag";
  EXPECT_TRUE(functions.isOpen(WINDOW_DINNER) && functions.isOpen(2611));
  // Without true the new list replaces the old ones, so arena, adorn_open and the dinner window
  // go. The officalToken flag was set directly and not by a list, and it survives.
  functions.setOpenlist({10, 65});
  EXPECT_FALSE(functions.arena || functions.adorn_open || functions.isOpen(WINDOW_DINNER));
  EXPECT_TRUE(functions.officalToken && functions.openEmail);
  functions.close(137);
  EXPECT_FALSE(functions.openEmail);

  // 66 shows in two ways, as the slave flag and as an open WINDOW_SLAVE, while WINDOW_DINNER has
  // no flag. closeList has to handle both kinds.
  functions.setOpenlist({66, WINDOW_DINNER}, true);
  EXPECT_TRUE(functions.slave && functions.isOpen(WINDOW_SLAVE) && functions.isOpen(WINDOW_DINNER));
  functions.closeList({66, WINDOW_DINNER});
  EXPECT_FALSE(functions.slave || functions.isOpen(WINDOW_DINNER));
  functions.closeList({GameFuncType::OPEN_EMAIL});
  EXPECT_TRUE(functions.isOpen(WINDOW_SYS)) << "the mail can still be read without its mark";
  functions.openclientSystemList(WINDOW_JIANGXING_CHALLENGE);
  functions.closeclientSystemList(WINDOW_JIANGXING_CHALLENGE);
  EXPECT_FALSE(functions.getWindowTabOpen(WINDOW_ZHANXING));
}

// The server opens tabs by the numbers of functions. Only a few tabs are opened by their window ids.
TEST_F(FunctionTest, FunctionsAloneLeaveNoGroupEmpty) {
  List<i32> ids = {WINDOW_GOLDSHOP, WINDOW_ADORN, WINDOW_JIANGXING_CHALLENGE, WINDOW_ZHENSHENG,
                   WINDOW_LANXING};
  // Together with the window ids above, this opens each function number from 1 to QUICK_OPEN_MAIL.
  // A tab that is still shut afterwards cannot be reached by any of them, so a new tab without a
  // function fails in the loop below.
  for (i32 id = 1; id <= GameFuncType::QUICK_OPEN_MAIL; ++id) ids.push_back(id);
  functions.setOpenlist(ids);
  const List<i32> openedByTheirWindows = {WINDOW_CROSS_COUNTRY_SCORE, WINDOW_COUNTRY_WAR_RANK};
  for (const auto& [id, group] : TabGroup::all()) {
    if (id == OthersType::GROUP_VERY) continue;  // its tabs depend on the payment methods in the service list
    for (i32 tab : group->tabs) {
      if (std::ranges::count(openedByTheirWindows, tab)) continue;
      EXPECT_TRUE(functions.getWindowTabOpen(tab)) << tab;
    }
  }

  // The shorter list also proves that the areas are independent: two of them open the first and
  // third building tabs and leave the second one shut.
  functions.setOpenlist({GameFuncType::AREA_RESIDENT, GameFuncType::AREA_FARM});
  EXPECT_TRUE(functions.getWindowTabOpen(WINDOW_BUILDING_1) && functions.getWindowTabOpen(WINDOW_BUILDING_3));
  EXPECT_FALSE(functions.getWindowTabOpen(WINDOW_BUILDING_2));
}

TEST_F(FunctionTest, ShowsTheTabsOfOpenFunctions) {
  // Just one of the three windows gets a factory, because the test counts the entries of the open
  // list and does not show the others.
  WindowManager::registWindow(GROUP_QUEST, {WINDOW_QUEST_MAIN, WINDOW_DAILY_SIGN, WINDOW_EVERYWEEK_MISSION},
                              {});
  WindowManager::registWindow(WINDOW_QUEST_MAIN, ViewFactory([] { return make<Window>(); }));
  // The list is fetched anew on each call, so the counts 1, 2, 3 and 2 show that an existing group
  // follows every later change of the functions.
  auto tabs = [] { return WindowManager::getWindowData(GROUP_QUEST)->openList->length(); };
  functions.setOpenlist({7});
  EXPECT_EQ(tabs(), 1);
  functions.setOpenlist({208}, true);
  EXPECT_EQ(tabs(), 2);
  functions.openclientSystemList(WINDOW_DAILY_SIGN, true);
  EXPECT_EQ(tabs(), 3);
  functions.closeclientSystemList(WINDOW_QUEST_MAIN);
  EXPECT_EQ(tabs(), 2);
  // The registry is static, so the group would otherwise remain for later tests.
  WindowManager::unRegisterWindow(GROUP_QUEST);
}

TEST_F(FunctionTest, DressesMenuEntriesWheneverTheyCome) {
  auto early = make<Marks>(), late = make<Marks>();
  // This entry is bound before any condition arrives and must be updated afterwards. The entry
  // named late takes the opposite order and must receive the stored condition while it is being
  // bound.
  functions.bind(functions.arena, early.get());
  functions.conditionOpenList(
      {{54, 1, R"({"count":5,"shine":1,"alert":2})"}, {62, 1, R"({"count":2})"}, {999, 1, ""}});
  EXPECT_TRUE(early->visible && early->shine && early->tip);
  EXPECT_EQ(early->count, 5);
  EXPECT_TRUE(functions.kakaoInvate && functions.kakaoReward);
  // Closing hides the entry but ignores the payload: arena is sent a count of 0 and still shows 5,
  // and tower keeps the 2 it got while open.
  functions.conditionOpenList({{54, 0, R"({"count":0})"}, {62, 0, ""}});
  EXPECT_FALSE(early->visible);
  EXPECT_EQ(early->count, 5);
  // An entry that is created after its function was closed is hidden.
  functions.bind(functions.tower, late.get());
  EXPECT_FALSE(late->visible);
  EXPECT_EQ(late->count, 2);

  // This gives up the test's reference to an entry that is still bound. The next condition must
  // cope with that and keep its count of 9 for whichever entry is bound next.
  late = nullptr;
  functions.conditionOpen(functions.tower, true, Value::table({{"count", 9}}));
  late = make<Marks>();
  functions.bind(functions.tower, late.get());
  EXPECT_EQ(std::pair(late->visible, late->count), std::pair(true, 9));

  // Several entries of the same function show the same marks, including entries that are created later.
  auto palace = make<Marks>();
  functions.bind(functions.tower, palace.get());
  EXPECT_EQ(palace->count, 9);
  functions.conditionOpen(functions.tower, true, Value::table({{"count", 2}, {"shine", 1}}));
  EXPECT_EQ(std::pair(palace->count, late->count), std::pair(2, 2));
  EXPECT_TRUE(palace->shine && late->shine);
  // One of two entries goes away, and the other must still receive the 4.
  palace = nullptr;
  functions.conditionOpen(functions.tower, true, Value::table({{"count", 4}}));
  EXPECT_EQ(late->count, 4);

  // After a logout, neither existing nor new entries show the previous player's marks.
  functions.conditionOpen(functions.expedition, true, Value::table({{"count", 3}}));
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  auto next = make<Marks>();
  functions.bind(functions.expedition, next.get());
  EXPECT_FALSE(early->shine || early->tip);
  EXPECT_EQ(early->count + late->count + next->count, 0);
}

TEST_F(FunctionTest, RemembersWhichAlertsAreOff) {
  auto& alerts = AlertModelLocator::instance();
  auto box = make<Marks>();
  // Binding calls the setter at once with the current state. An alert without a stored state
  // counts as on, which is why both 100 and 7 start as true.
  alerts.bind(100, box.get(), &Marks::setVisible);
  EXPECT_TRUE(box->visible && alerts.getState(7));
  alerts.changeState(100, false);
  EXPECT_FALSE(box->visible || alerts.getState(100));
  alerts.changeState(7, false);
  // Loading a table changes the state in memory and the bound box, but it does not store anything.
  // The two calls of changeState did, so loadModel brings back false for 100 as well as for 7.
  alerts.load(Value::table({{"100", true}}));
  EXPECT_TRUE(box->visible);
  SystemManager::loadModel(alerts);  // changes are stored immediately
  EXPECT_FALSE(box->visible || alerts.getState(7));
}

}  // namespace
}  // namespace game
