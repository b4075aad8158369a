/*
 * Follows the contests between servers through their phases: registration, matching, rewards, the
 * draw and the supreme tree. The tests send a phase with its remaining time and check what the
 * client shows and how often it asks the server to go on. Two limits matter throughout: the client
 * has to ask again by itself when a phase ends, and it must not flood a server that still gives
 * the old answer.
 */
#include <gmock/gmock.h>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crossbrocadecarp.h"
#include "game/net/message/crossrank.h"
#include "game/service/supreme_model_locator.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using realm::Session;
using testing::ElementsAre;

struct Contests : testing::Test, RealmRun {};

TEST_F(Contests, AServerWhoseStageIsOverIsAskedCalmly) {
  int asked = 0;
  // The answer says again that no time is left. A client that asked anew on each answer would go
  // round without a pause, so the count over 10 seconds has an upper limit as well as a lower one.
  realm.server.on(CrossarenaclientCGMessage::CG_CROSS_ARENA, [&](Session& lord) {
    ++asked;
    lord.send(CrossarenaclientGCMessage::GC_REGIST_PANEL, {.leftTime = 0});
  });
  tell(CrossarenaclientGCMessage::GC_REGIST_PANEL, {.leftTime = 0});
  pass(10'000);
  EXPECT_GE(asked, 3);
  EXPECT_LE(asked, 10);

  asked = 0;
  realm.server.on(CrossbrocadecarpCGMessage::CG_BROCADE_CARP_BASE_PANEL, [&](Session& lord) {
    ++asked;
    lord.send(CrossbrocadecarpGCMessage::GC_BROCADE_CARP_BASE_PANEL,
              {.round = {.round = 1, .state = 2, .leftTime = 4000}});
  });
  tell(CrossbrocadecarpGCMessage::GC_BROCADE_CARP_BASE_PANEL,
       {.round = {.round = 1, .state = 2, .leftTime = 4000}});
  pass(10'000);
  EXPECT_GE(asked, 3);
  EXPECT_LE(asked, 10);
}

TEST_F(Contests, TheRegistrationAsksForNewsEveryThirdSecondAndEndsByItself) {
  const int &news = count(CrossarenaclientCGMessage::CG_REGIST_QUERY),
            &goesOn = count(CrossarenaclientCGMessage::CG_CROSS_ARENA);
  tell(CrossarenaclientGCMessage::GC_REGIST_PANEL, {.leftTime = 30});
  EXPECT_EQ(news, 1);
  tell(CrossarenaclientGCMessage::GC_REGIST_PANEL, {.stat = 1, .leftTime = 10});
  pass(7000);
  // One request went out when the window opened, and two more at 3 and 6 of the 7 seconds.
  EXPECT_EQ(news, 3);
  for (const char* line : {"a", "b", "c", "d", "e"})
    tell(CrossarenaclientGCMessage::GC_REGIST_INFO, {.content = line});
  // Five lines were sent and the oldest has made way, so the list keeps the last four.
  EXPECT_FALSE(sees("a"));
  EXPECT_TRUE(sees("b") && sees("e"));
  // That makes 12 seconds for a registration that lasts 10. The client goes on exactly once and
  // closes the window itself.
  pass(5000);
  EXPECT_EQ(goesOn, 1);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_CROSSARENA_REGISTER));
}

TEST_F(Contests, TheMatchingPassesOverPortraitsThatDoNotLoadAndEndsWithoutAnAnswer) {
  const int& looked = count(CrossrankCGMessage::CG_CROSS_RANK_RANDOM);
  ScreenManager::setCurrentScreen(ScreenType::RANKRACE_SCREEN);
  pass(2000);
  auto open = [this] {
    WindowManager::showWindow(WindowType::WINDOW_MATHPLAYER, Shown::OnTop);
    pass(1000);
  };
  open();
  const int& entered = count(CrossrankCGMessage::CG_ENTER_CROSS_RANK);
  // No portrait exists for this icon. The matching must not wait for it, or the contest would
  // never be entered.
  tell(CrossrankGCMessage::GC_CROSS_RANK_RANDOM,
       {.randomEnemy = {{.charName = "Gao Ji", .levelId = 2, .icon = 987654}}});
  pass(9000);
  EXPECT_EQ(entered, 1);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_MATHPLAYER));

  open();
  pass(10'000);
  // Each opening has looked for an opponent once. The second search stays unanswered, so the
  // window closes without another entry.
  EXPECT_EQ(looked, 2);
  EXPECT_EQ(entered, 1);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_MATHPLAYER));
}

TEST_F(Contests, ATapOnTheRewardOfAStageClaimsItWhereItIsDue) {
  const int &ofSeason = count(CrossrankCGMessage::CG_CROSS_RANK_NORMAL_REWARD),
            &ofSprint = count(CrossrankCGMessage::CG_CROSS_RANK_SPRINT_REWARD);
  ScreenManager::setCurrentScreen(ScreenType::RANKRACE_SCREEN);
  pass(2000);
  auto tapReward = [this](i32 stage, i32 status) {
    tell(CrossrankGCMessage::GC_CROSS_RANK_PANEL, {.stage = stage,
                                                   .levelId = 2,
                                                   .taskBonus = {{.bonusType = 8, .bonusValue = 77}},
                                                   .taskBonusStatus = status});
    tap("77");
    tap(Point{640, 10});
  };
  // Out of the three statuses in stage 2 exactly one leads to a claim. In stage 3 the claim goes
  // to the sprint and leaves the count of the season alone.
  for (i32 status : {0, 1, 2}) tapReward(2, status);
  EXPECT_EQ(ofSeason, 1);
  tapReward(3, 2);
  EXPECT_EQ(ofSeason, 1);
  EXPECT_EQ(ofSprint, 1);
}

TEST_F(Contests, TheDrawPassesItsCandidatesAndEndsWithTheCarp) {
  // The next state would interrupt the animation.
  count(CrossbrocadecarpCGMessage::CG_BROCADE_CARP_BASE_PANEL);
  RoundInformationMsgData round{.round = 1,
                                .state = 3,
                                .leftTime = 3000,
                                .brocadeCarpName = "Luo Yun",
                                .brocadeCarpIcon = 100002,
                                .randomBrocadeCarp = {{"Han Ji", 100001}, {"Ye Wan", 100003}}};
  tell(CrossbrocadecarpGCMessage::GC_BROCADE_CARP_BASE_PANEL, {.round = round});
  List<Text> passed;
  // Looks at the stage every 50 ms and notes a name when it differs from the last one noted, so a
  // name that stays for several looks counts once. The limit of 100 rounds, or 5 seconds, ends the
  // loop if the carp never appears.
  for (int i = 0; i < 100 && (passed.empty() || passed.back() != "Luo Yun"); ++i) {
    for (const char* name : {"Han Ji", "Ye Wan", "Luo Yun"})
      if (sees(name) && (passed.empty() || passed.back() != name)) passed.push_back(name);
    pass(50, 50);
  }
  // The candidates pass three times in the order they were sent, and the winner comes last
  // although he is not among them.
  EXPECT_THAT(passed, ElementsAre("Han Ji", "Ye Wan", "Han Ji", "Ye Wan", "Han Ji", "Ye Wan", "Luo Yun"));
}

TEST_F(Contests, TheSupremeTreeFollowsItsScheduleAndIsLeftForTheContest) {
  List<ParticipantInfoData> positions(SupremeModelLocator::POSITIONS);
  // The ids start at 1, so the entry at index 30 is Lord 31.
  for (i32 id = 0; ParticipantInfoData & position : positions)
    position.id = ++id, position.name = "Lord " + std::to_string(id);
  const int& portal = count(CrosssupremeclientCGMessage::CG_CROSS_SUPREME_PORTAL);
  tell(CrosssupremeclientGCMessage::GC_CROSS_SUPREME_SCHEDULE,
       {.participant = positions, .enterTime = 65, .pop = 1});
  pass(2000);
  EXPECT_TRUE(sees("Lord 1") && sees("Lord 31"));
  positions[30].name = "Newcomer";
  tell(CrosssupremeclientGCMessage::GC_CROSS_SUPREME_SCHEDULE, {.participant = positions});
  EXPECT_TRUE(sees("Newcomer"));
  // The list is now one short of POSITIONS. It has to be ignored as a whole, so the new name in
  // its first entry must not appear either.
  positions.pop_back();
  positions[0].name = "Nobody";
  tell(CrosssupremeclientGCMessage::GC_CROSS_SUPREME_SCHEDULE, {.participant = positions});
  EXPECT_FALSE(sees("Nobody"));
  EXPECT_EQ(portal, 0);
  // With the 2 seconds from before this passes the enterTime of 65. The two later schedules
  // carried no time of their own and must not have stopped the first one.
  pass(65'000, 1000);
  EXPECT_EQ(portal, 1);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
}

}  // namespace
}  // namespace game
