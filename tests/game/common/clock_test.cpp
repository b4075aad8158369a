/*
 * Checks the countdown clocks of TimerManager in manual time, which moves when a test advances it.
 * The fixture notes the moment it starts, and its watch() logs progress and ends in milliseconds
 * since then. The table of clocks outlives a test, so tests that ask for the next timer first
 * advance far enough to end what others left. Whether the screen is watched and the application is
 * active changes how often clocks call, and several tests set this up first.
 */
#include <gmock/gmock.h>

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/watching.h"
#include "framework/core/responder/n_responder.h"
#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::Pair;

struct ClockTest : testing::Test, Object {
  ClockTest() {
    Clock::useManual();
    began = Clock::millis();
  }
  ~ClockTest() override { Clock::useSystem(); }

  // Records the callbacks with their times.
  void watch(TimerClock& clock) {
    // A clock that is already over reports its end during this call, so ends is kept while the
    // progress reported on registration is dropped.
    clock.registCallBack(
        this, [this] { ends.push_back(passed()); },
        [this](double progress) { calls.emplace_back(passed(), progress); });
    calls.clear();
  }
  i64 passed() const { return Clock::millis() - began; }

  // Zero point of the logged times. A test that runs several clocks in turn sets it anew for each.
  i64 began;
  List<std::pair<i64, double>> calls;
  List<i64> ends;
};

TEST_F(ClockTest, TellsOnceAnIntervalAndAtTheEnd) {
  watch(*TimerManager::addClock(1, 5.5));
  Clock::advance(60'000);
  // Progress is the share of the period that has passed, 1 / 5.5 after the first second. The calls
  // come a millisecond after the full second, but the end comes at 5500 exactly, with a progress
  // of 1.
  EXPECT_THAT(calls, ElementsAre(Pair(1001, DoubleNear(1 / 5.5, 1e-3)), Pair(2001, DoubleNear(2 / 5.5, 1e-3)),
                                 Pair(3001, DoubleNear(3 / 5.5, 1e-3)), Pair(4001, DoubleNear(4 / 5.5, 1e-3)),
                                 Pair(5001, DoubleNear(5 / 5.5, 1e-3)), Pair(5500, 1.0)));
  EXPECT_THAT(ends, ElementsAre(5500));
}

TEST_F(ClockTest, StartsAnewWithItsCallbacksAndItsFirstInterval) {
  watch(*TimerManager::addClock("shop", 10, 200));
  Clock::advance(9000);
  calls.clear();
  // The same clock starts again and keeps its callbacks and its interval of 200; the 1000 given
  // here is ignored. One second thus brings four calls and the end, five in all, and the end falls
  // at 9000 + 1000.
  EXPECT_EQ(TimerManager::addClock("shop", 1, 1000), TimerManager::getClock("shop"));
  Clock::advance(5000);
  EXPECT_EQ(calls.size(), 5u);
  EXPECT_THAT(ends, ElementsAre(10'000));
  TimerManager::getClock("shop")->removeCallBack(this);
  // A period of 0 completes at once, so a callback that had survived the removal would show up as
  // a second end.
  TimerManager::addClock("shop", 0);
  EXPECT_EQ(ends.size(), 1u);
}

TEST_F(ClockTest, CountsWithinAPeriodAtItsOwnSpeedAndAgain) {
  struct Case {
    double seconds;
    i32 interval, repeats;
    double total, speed;
    i64 end;
  };
  // A speed of 2 halves ten seconds to 5000, and three repeats of three seconds make 9000 with a
  // single end. The two seconds with an interval of five end at the first interval, at 5001. A
  // total of 60 does not move the end of the first case.
  for (const Case& c : {Case{30, 1000, 1, 60, 1, 30'000}, Case{10, 1000, 1, -1, 2, 5000},
                        Case{2, 5000, 1, 60, 1, 5001}, Case{3, 1000, 3, -1, 1, 9000}}) {
    began = Clock::millis();
    ends.clear();
    auto clock = make<TimerClock>("one", c.interval);
    clock->start(c.seconds, c.repeats, c.total, c.speed);
    watch(*clock);
    Clock::advance(120'000);
    ASSERT_EQ(ends.size(), 1u) << c.seconds;
    // Allows one millisecond for each repeat.
    EXPECT_NEAR(static_cast<double>(ends[0]), static_cast<double>(c.end), c.repeats) << c.seconds;
  }
}

TEST_F(ClockTest, CompletesAtOnceWithoutAPeriodAndRefusesNegativeOnes) {
  // The flag creates the clock if there is none, so callbacks can be registered before it is first
  // started.
  watch(*TimerManager::getClock("none", true));
  TimerManager::addClock("none", 0);
  EXPECT_EQ(ends.size(), 1u);
  // Without a period there is no share to tell, and the progress is not a number.
  EXPECT_TRUE(std::isnan(TimerManager::getClock("none")->progress()));
  // A negative period neither runs nor reports an end, not even after the five seconds below.
  EXPECT_FALSE(TimerManager::addClock("none", -1)->running());
  Clock::advance(5000);
  EXPECT_EQ(ends.size(), 1u);
  // A callback that is registered after the end is called immediately.
  TimerManager::addClock("late", 2);
  Clock::advance(2000);
  watch(*TimerManager::getClock("late"));
  EXPECT_EQ(ends.size(), 2u);
}

TEST_F(ClockTest, CatchesUpWithOneCallAFrame) {
  watch(*TimerManager::addClock("gap", 120));
  TimerManager::getClock("gap")->pause();
  TimerManager::getClock("gap")->resume();
  Clock::useSystem();  // time passes without frames
  Clock::useManual();
  TimerManager::pause();
  Clock::advance(60'000);
  EXPECT_EQ(calls.size(), 0u);
  // The tolerance covers the real time that passed between the two switches above.
  EXPECT_NEAR(TimerManager::getClock("gap")->leftTime(), 120'000, 50);
  TimerManager::resume();
  // The qualified name is needed because the fixture has a watch() of its own.
  engine::watch();
  Clock::advance(10'100);
  // The minute spent in the pause is not made up: there are ten calls for ten seconds, not
  // seventy.
  EXPECT_EQ(calls.size(), 10u);
}

TEST_F(ClockTest, KeepsTwoPartKeysApart) {
  // Keys that would collide if their parts were added, if a number equalled its text, or if a
  // second part of 0 counted as none.
  auto plain = TimerManager::addClock(8301, 5), city = TimerManager::addClock({8300, 1}, 5),
       hero = TimerManager::addClock({8300, Long::of(2)}, 5), text = TimerManager::addClock("8301", 5),
       none = TimerManager::addClock({8301, 0}, 5);
  EXPECT_EQ((std::set<TimerClock*>{plain, city, hero, text, none}.size()), 5u);
  // The second part is compared by value, so a plain 2 finds the clock made with a Long.
  EXPECT_EQ(TimerManager::getClock({8300, 2}), hero);
  TimerManager::removeClock({8300, 1});
  EXPECT_FALSE(TimerManager::getClock({8300, 1}));
  EXPECT_FALSE(city->running());
  EXPECT_TRUE(plain->running());
}

TEST_F(ClockTest, LetsCallbacksChangeTheTable) {
  // Each callback removes its clock, ends another one and adds new ones. The last callback ends with its
  // owner.
  auto view = make<Object>();
  int late = 0;
  TimerManager::addClock("a", 1)->registCallBack(this, [&] {
    // The clocks a to d are due together. This callback removes its own entry and b, and adds 50
    // more while the table is being worked through. It also ends the owner of c and then throws,
    // which must not keep d from its turn.
    TimerManager::removeClock("a");
    TimerManager::removeClock("b");
    for (int i = 0; i < 50; ++i) TimerManager::addClock({900, i}, 1)->registCallBack(this, [&] { ++late; });
    view = nullptr;
    throw std::runtime_error("a view fails");
  });
  TimerManager::addClock("b", 1)->registCallBack(this, [&] { ADD_FAILURE() << "removed before"; });
  TimerManager::addClock("c", 1)->registCallBack(view.get(), [&] { ADD_FAILURE() << "its owner is gone"; });
  TimerManager::addClock("d", 1)->registCallBack(this, [&] { TimerManager::addClock("d", 7); });
  Clock::advance(1001);
  EXPECT_EQ(TimerManager::getClock("d")->leftTime(), 7000);
  Clock::advance(1001);
  EXPECT_EQ(late, 50);
}

TEST_F(ClockTest, SleepsBetweenItsCalls) {
  Clock::advance(600'000);  // ends the clocks of other tests
  EXPECT_EQ(untilNextTimer(), -1);
  engine::watch();
  TimerManager::addClock("sleep", 60, 10'000);
  TimerManager::addClock("sleep2", 60, 30'000);
  // The earlier of the two intervals counts, 10 seconds and one millisecond. Until then no frames
  // are asked for.
  EXPECT_EQ(untilNextTimer(), 10'001);
  EXPECT_TRUE(frameSignal().empty());
  Clock::advance(600'000);
  EXPECT_EQ(untilNextTimer(), -1);
}

TEST_F(ClockTest, RestsWithTheScreenAndThenCountsInOneBeat) {
  Clock::advance(600'000);  // nobody has touched the screen meanwhile
  std::set<i64> beats;
  for (const char* key : {"one", "two", "three"}) {
    // The clocks start 300 milliseconds apart, so separate beats would give about 150 different
    // times in 50 seconds. At most 51 are allowed, which means that they share them.
    TimerManager::addClock(key, 100.5)->registCallBack(this, nullptr, [&] { beats.insert(Clock::millis()); });
    Clock::advance(300);
  }
  beats.clear();
  Clock::advance(50'000);
  EXPECT_LE(beats.size(), 51u);
  for (const char* key : {"one", "two", "three"}) watch(*TimerManager::getClock(key));
  Clock::advance(60'000);
  // Starts at 600,000, 600,300 and 600,600 plus 100.5 seconds each. The shared beat must not delay
  // an end.
  EXPECT_THAT(ends, ElementsAre(700'500, 700'800, 701'100)) << "the end comes at its time";
}

TEST_F(ClockTest, WakesTheBackgroundOnlyToEnd) {
  Clock::advance(600'000);  // ends the clocks of other tests
  setViewInterval(this, 100, [] {});
  EXPECT_EQ(untilNextTimer(), 100);
  // In the background the interval of a view is no reason to wake, so nothing is planned.
  EXPECT_EQ(untilNextTimer(true), -1);
  engine::watch();
  watch(*TimerManager::addClock("away", 600));
  Application::setActive(false);
  Clock::advance(1001);  // had been planned before
  // Just the end of the clock is left to wake for, 598,999 milliseconds away; its progress calls
  // are dropped.
  EXPECT_EQ(untilNextTimer(true), 600'000 - 1001);
  Clock::advance(300'000);
  EXPECT_TRUE(calls.empty());
  Application::setActive(true);
  NResponder::dispatch(ApplicationCMD::ON_GAME_ACTIVATE);
  Clock::advance(900);
  EXPECT_EQ(calls.size(), 1u) << "at once, and without those that it has missed";
  Application::setActive(false);
  Clock::advance(600'000);
  EXPECT_EQ(ends.size(), 1u);
  EXPECT_NEAR(static_cast<double>(ends[0]), 1'200'000, 2);
  // The state belongs to the whole application, so it is put back for the tests that follow.
  Application::setActive(true);
}

TEST_F(ClockTest, WritesTheTimeLeft) {
  auto clock = make<TimerClock>("text");
  struct Case {
    double seconds;
    const char *clock = nullptr, *second = nullptr;
  };
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds; below an hour the hours are left out.
  // Fractions are rounded, 65.4 to 65 and 59.6 to 60, which must carry over to "01:00" and not
  // show as 60 seconds.
  for (const Case& c :
       {Case{3725, "01:02:05", "3725"}, Case{65.4, "01:05", "65"}, Case{59.6, "01:00", "60"}}) {
    clock->start(c.seconds);
    EXPECT_EQ(clock->leftTimeFormat(), c.clock);
    EXPECT_EQ(clock->leftTimeSecond(), c.second);
  }
}

}  // namespace
}  // namespace game
