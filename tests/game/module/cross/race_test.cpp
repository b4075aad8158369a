#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/net/message/horserace.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace HorseraceGCMessage;
using testing::ElementsAre;

struct Race : testing::Test, RealmRun {
  // Creates a report with the given ranking of each horse. The winner needs this number of steps, of two
  // seconds each.
  static Of<GC_HORSE_RACE_REPORT> reportOf(const List<i32>& rankings, i32 steps, i32 matchedTime = 0) {
    Of<GC_HORSE_RACE_REPORT> report{.maxLen = 500 * steps, .matchedTime = matchedTime};
    for (i32 ranking : rankings) {
      RaceResultData horse{.horseName = "Horse " + std::to_string(ranking), .modelId = 1, .ranking = ranking};
      for (i32 step = 0; step < steps; ++step)
        horse.actions.push_back(
            {.effectTime = 2, .totalDistance = (500 - 10 * ranking) * step, .speed = 250});
      report.raceResults.push_back(std::move(horse));
    }
    return report;
  }
  // The horses that have finished at this time after the report, in seconds.
  List<i32> homeAfter(const Of<GC_HORSE_RACE_REPORT>& report, i32 seconds) {
    List<i32> home;
    auto listener = make<Object>();
    NResponder::add(ApplicationCMD::HORSE_RACE_RUNOVER, listener.get(),
                    [&](i32 index) { home.push_back(index); });
    tell(GC_HORSE_RACE_REPORT, report);
    pass(1000 * seconds, 100);
    return home;
  }
  static bool isAwarding() { return WindowManager::isOpen(WindowType::WINDOW_HORSE_RESULT_GUANJUN); }
};

TEST_F(Race, IsRunToItsEndInTheOrderOfTheReport) {
  const auto report = reportOf({2, 5, 1, 4, 3}, 5);
  EXPECT_THAT(homeAfter(report, 10), ElementsAre());  // four seconds of countdown, then four steps
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::RACETRACK_SCREEN));
  EXPECT_FALSE(isAwarding());
  EXPECT_THAT(homeAfter(report, 12), ElementsAre(2, 0, 4, 3, 1));  // a second report changes nothing
  EXPECT_TRUE(isAwarding());
}

TEST_F(Race, WhoeverComesLateJoinsItWhereItIs) {
  // Without a countdown, in the last steps.
  EXPECT_EQ(homeAfter(reportOf({1, 2, 3, 4, 5}, 6, 9), 7).size(), 5u);
}

TEST_F(Race, AReportWithoutARaceEndsAtOnce) {
  tell(GC_HORSE_RACE_REPORT, reportOf({1, 2, 3, 4, 5}, 0));
  pass(1000);
  EXPECT_TRUE(isAwarding());
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  pass(2000);
  tell(GC_HORSE_RACE_REPORT, {});
  pass(3000);
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN));
}

}  // namespace
}  // namespace game
