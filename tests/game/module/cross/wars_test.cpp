/*
 * Runs the client's league and Jiuding war windows, its war map and a city battle against a test
 * realm. Tests push a panel message or open a window, let the clock run, and then look at the
 * texts on the stage, the open windows or the requests the realm has counted. Where the client is
 * expected to ask, a handler on the realm's server answers with a panel of the test's own
 * choosing. The fixture adds a search through the whole display tree and a way onto the Jiuding
 * map, which must be open before its title, menu or marches can be checked.
 */
#include <gmock/gmock.h>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/world/march/openings.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"
#include "game/net/message/crossleague.h"
#include "game/service/world/world_mediator.h"
#include "realm/features/cross/crossJiudingWar/war.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossjiudingCGMessage;
using namespace CrossleagueCGMessage;
using namespace WindowType;
using realm::Session;
using testing::AllOf;
using testing::Ge;
using testing::Le;

struct Wars : testing::Test, RealmRun {
  // Returns whether a visible text contains this part, including markup.
  static bool says(std::string_view part, DisplayObject& root = Application::stage()) {
    // A failed cast gives null, so an object that is neither a text nor a container counts as no
    // match. The search goes down through the children and stops at the first hit.
    auto* text = dynamic_cast<TextRenderer*>(&root);
    auto* container = dynamic_cast<Container*>(&root);
    return (text && text->text().find(part) != Text::npos) ||
           (container && std::ranges::any_of(container->children(),
                                             [=](const auto& child) { return says(part, *child); }));
  }
  void openJiudingMap() {
    constexpr i32 MAP = ScreenType::CROSS_JIUDING_SCREEN;
    // The flag is set on the realm's side first, so that it already holds when the map opens.
    realm::warOf(session()).knowsRules = true;
    ScreenManager::setCurrentScreen(MAP);
    passUntil([] { return ScreenManager::isOpen(MAP); }, "the map does not open");
  }
};

TEST_F(Wars, ASignUpWithoutTimeAsksForTheNextStageOnceASecondWhileItShows) {
  int asked = 0;
  // The answer again carries no time, so it gives the client a reason to ask once more. Without a
  // limit on the client's side the two would answer each other without pause.
  realm.server.on(CG_CROSS_LG_ENTER, [&](Session& lord) {
    ++asked;
    lord.send(GC_CROSS_LG_SIGNUP_PANEL, {});
  });
  tell(GC_CROSS_LG_SIGNUP_PANEL, {});
  pass(5000);
  // Once a second over five seconds gives five requests at most; the lower bound leaves room for
  // the way there and back.
  EXPECT_THAT(asked, AllOf(Ge(2), Le(5)));

  // These five seconds run out during the eight that follow, when the window is already hidden, so
  // the end of the time must not cause a request.
  tell(GC_CROSS_LG_SIGNUP_PANEL, {.leftTime = 5});
  pass(1000);
  WindowManager::hideAllWindow();
  const int before = asked;
  pass(8000);
  EXPECT_EQ(asked, before);
}

TEST_F(Wars, WhoeverSignsUpShowsByHisNameAsItIsWritten) {
  // Region 9 is not in the list of regions, but its user must still be announced. The other name
  // contains markup, which has to appear as plain characters and not underline the name.
  tell(GC_CROSS_LG_SIGNUP_PANEL, {.regionList = {{.id = 1, .name = "North"}},
                                  .leftTime = 60,
                                  .users = {{.regionId = 1, .userName = "<u>Sly</u>", .country = 1},
                                            {.regionId = 9, .userName = "Far"}}});
  pass(1000);
  EXPECT_TRUE(says(quotedMarkup("<u>Sly</u>") + " has joined"));
  EXPECT_TRUE(says("Far has joined"));
}

TEST_F(Wars, TheLeagueAsksForItsStageUnlessAStageHasOpenedIt) {
  // A reference to the running count, so later requests show in it without another call.
  const int& asked = count(CG_CROSS_LG_ENTER);
  // The message opens the window and brings the stage with it, so nothing needs to be asked.
  // Opened by showWindow below, the same window has no stage and asks once.
  tell(GC_CROSS_LG_GIVEUP_PANEL, {.title = "Resign?", .leftTime = 60});
  pass(1000);
  EXPECT_TRUE(WindowManager::isOpen(GROUP_CROSSALLIANCE));
  EXPECT_TRUE(find("Resign?"));
  EXPECT_EQ(asked, 0);
  WindowManager::hideAllWindow();
  pass(1000);
  WindowManager::showWindow(GROUP_CROSSALLIANCE);
  pass(1000);
  EXPECT_EQ(asked, 1);

  // If the player has changed the tab, the reply must not change it back.
  WindowManager::showWindow(WINDOW_CROSSALLIANCE_REWARD);
  pass(1000);
  tell(GC_CROSS_LG_VOTE_PANEL, {.title = "Vote!"});
  pass(1000);
  EXPECT_FALSE(find("Vote!"));
}

TEST_F(Wars, TheWarOfTheLeaguesBeginsForWhoeverHasClosedTheWindow) {
  tell(GC_CROSS_LG_BATTLE_SEASON_PANEL, {.title = "Soon", .leftTime = 4});
  pass(1000);
  WindowManager::hideAllWindow();
  // With the second before, 4.5 s have passed, just beyond the 4 s of the message. The window was
  // hidden in between, so the notice cannot depend on it.
  pass(3500);
  EXPECT_TRUE(find("The war of the leagues has begun."));
}

TEST_F(Wars, WhatOpensOverTheEndOfABattleLeadsBackToIt) {
  WindowManager::showWindow(WINDOW_BATTLE_END);
  pass(1000);
  tell(GC_CROSS_LG_SEASON_REWARD, {.title = "Over", .leftTime = 60});
  pass(1000);
  EXPECT_TRUE(find("Over"));
  // Closing the league window must uncover the end of the battle again, which was open before the
  // message came.
  WindowManager::hideWindow(GROUP_CROSSALLIANCE);
  pass(1000);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_BATTLE_END));  // the only way to leave the battlefield
}

TEST_F(Wars, TheShopSellsWhatTheChosenCellShowsHoweverTheListChanges) {
  using namespace CrossjiudingshopCGMessage;
  i32 bought = 0;
  realm.server.on(CG_CROSS_JIUDING_SHOP_EXCHANGE, [&](Session&, i32 id) { bought = id; });
  auto good = [](i32 id, const char* name) { return JiuDingShopItemModelData{.id = id, .name = name}; };
  tell(GC_CROSS_JIUDING_SHOP, {.items = {good(1, "One"), good(2, "Two"), good(3, "Three")}});
  pass(1000);
  tap("Two");
  // Two moves from the second place to the first and Three takes its old place. A choice kept by
  // position would now buy 3, one kept by id still buys 2.
  tell(GC_CROSS_JIUDING_SHOP, {.items = {good(2, "Two"), good(3, "Three"), good(1, "One")}});
  pass(200);
  tap("Buy");
  pass(500);
  // The purchase goes out after the confirmation, not with the tap on Buy.
  tap("Confirm");
  EXPECT_EQ(bought, 2);
}

TEST_F(Wars, DailyTasksWithoutTimeAreAskedForOnceASecondAndThoseToClaimComeFirst) {
  int asked = 0;
  realm.server.on(CG_CROSS_JIUDING_QUEST_PANEL, [&](Session& lord) {
    ++asked;
    auto task = [](i32 group, i32 state) {
      return JiuDingQuestMsgModelData{
          .groupId = group, .desc = "Task " + std::to_string(group), .rewardState = state};
    };
    // The tasks are sent out of order and without a time left. Expected is state 1 first, then 0,
    // then 2, and within a state the lower group first: 1, 9, 2, 3.
    lord.send(GC_CROSS_JIUDING_QUEST_PANEL,
              {.questModels = {task(5, 2), task(2, 0), task(9, 1), task(1, 1), task(3, 2)}});
  });
  WindowManager::showWindow(WINDOW_CROSS_JIUDING_DAILY_MASK);
  pass(4000);
  // One request on opening and about one for each of the four seconds gives five at most.
  EXPECT_THAT(asked, AllOf(Ge(3), Le(5)));
  // Measured against the stage, so that rows in different containers can be compared; a smaller y
  // is higher up. The task must be on the stage, since the result of find is used without a check.
  auto height = [](const char* task) { return find(task)->bounds(&Application::stage()).y; };
  EXPECT_LT(height("Task 1"), height("Task 9"));
  EXPECT_LT(height("Task 9"), height("Task 2"));
  EXPECT_LT(height("Task 2"), height("Task 3"));
}

TEST_F(Wars, TheTitleOfTheMapCountsAnewForAStageAsLongAsTheLast) {
  openJiudingMap();
  // 600 s reads 10:00, or 09:59 if the clock has already ticked once.
  auto isFresh = [] { return says("10:00") || says("09:59"); };
  tell(GC_CROSS_JIUDING_MAP_TITLE, {.leftTime = 600});
  pass(5000);
  EXPECT_FALSE(isFresh());
  // The value equals the one before, so a client that reacts only to a changed value would go on
  // from about 09:55.
  tell(GC_CROSS_JIUDING_MAP_TITLE, {.leftTime = 600});
  EXPECT_TRUE(isFresh());
}

TEST_F(Wars, ACapitalIsStormedFromTheFightBesideIt) {
  constexpr i32 POYANG = 8032, JIANYE = 8012;
  openJiudingMap();
  auto& battle = BattleModelLocator::instance();
  battle.battleType = BattleType::BATTLE_TYPE_CROSS;
  battle.countryBattleCityID = POYANG;
  const auto& heroes = PlayerModelLocator::instance().heros;
  // Takes the first two heroes, so the player must have at least two. The list holds its own
  // references and does not depend on the model's list afterwards.
  const List<Ref<UserHeroData>> two(heroes.begin(), heroes.begin() + 2);
  for (const auto& fighter : two) {
    // The heroes are put into the city and entered as fighters of this kind of battle before the
    // march window opens, because the window and the march state are read from that situation.
    fighter->setCityID(POYANG, true);
    battle.crossBattleHeros[fighter->heroUUID] = BattleType::BATTLE_TYPE_CROSS;
  }
  WindowManager::showWindow(MARCH_FROM_BATTLE, {POYANG, two});
  pass(1000);
  // The neighbouring city must be offered for a rush before the rush itself is dispatched.
  EXPECT_EQ(WorldMediator::current().marchStateOf(JIANYE), WorldMediator::RUSH);
  NResponder::dispatch(FORBATTLE_RUSH, POYANG, JIANYE);
  pass(1000);
  EXPECT_TRUE(find("Our armies stand before Jianye!"));
  EXPECT_TRUE(says("95000/100000"));
}

TEST_F(Wars, ThePartOfTheMenuThatIsNotToldStaysAndClosesUp) {
  openJiudingMap();
  auto placeOf = [](const char* entry) { return find(entry)->bounds(&Application::stage()); };
  // The position is copied now, because the entry is gone after the message and placeOf needs an
  // entry that exists.
  const Point tasks{placeOf("jiudingMenu4").x, placeOf("jiudingMenu4").y};
  // The message names entry 4 alone and does not open it. Entry 2 is not mentioned and must stay,
  // while entry 5 moves into the gap.
  tell(GC_CROSS_JIUDING_UPDATE_FUNC_LIST, {.funcs = {{.index = 4}}});
  EXPECT_FALSE(find("jiudingMenu4"));
  ASSERT_TRUE(find("jiudingMenu2"));
  EXPECT_EQ(placeOf("jiudingMenu5").x, tasks.x);
  EXPECT_EQ(placeOf("jiudingMenu5").y, tasks.y);
}

}  // namespace
}  // namespace game
