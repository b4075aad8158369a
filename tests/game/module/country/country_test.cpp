/*
 * Checks the windows of the country: cooldowns, funds, names, granary, slaves and colonies. The
 * tests send a panel with a short time in it, let that time run out and look at which window,
 * button or request follows. Several put two windows or two entries side by side, to show that a
 * change to one leaves the other alone.
 */
#include <gtest/gtest.h>

#include "game/base/timer_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/slave_model_locator.h"
#include "game/module/country/colony/openings.h"
#include "game/net/message/bloc.h"
#include "game/net/message/colony.h"
#include "game/net/message/countrywar.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/granary.h"
#include "game/net/message/guard.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace WindowType;

struct Country : testing::Test, RealmRun {};

TEST_F(Country, ACooldownAtItsLimitOffersTheResetUntilItHasCooled) {
  // With 64 against 60 the cooldown is over its limit at first, and after six seconds in all it is
  // down to 58, so the reset gives way to the donation. The amounts do not fit into 32 bits, so
  // the text also proves that they are not cut off.
  tell(GC_GUARD_PANEL,
       {.stage = 1, .resources = {{3, Long::of(5'000'000'000), Long::of(9'000'000'000), 10, 64, 60}}});
  pass(1000);
  EXPECT_TRUE(find("5000000000/9000000000"));
  EXPECT_TRUE(find("End cooldown"));
  EXPECT_FALSE(find("Donate"));
  pass(5000);
  EXPECT_FALSE(find("End cooldown"));
  EXPECT_TRUE(find("Donate"));
}

TEST_F(Country, TheLimitOfTheFirstFundHoldsForBoth) {
  open(WINDOW_JUNZI_PREPARE);
  // A countdown of 100 seconds is far below the second fund's own limit of 600'000 ms but above
  // the 10'000 of the first. The reset can therefore appear only if the first limit is applied to
  // both.
  tell(GC_DYNASTY_PREPARATORY_FUNDING_PANEL,
       {.resources = {{.currencyType = 3, .cdLimit = 10'000},
                      {.currencyType = 4, .countDown = 100, .cdLimit = 600'000}}});
  EXPECT_TRUE(find("End cooldown"));
}

TEST_F(Country, AnEmptyNameIsNotSent) {
  tell(GC_DYNASTY_CHANGE_SHORT_NAME_PANEL, {});
  pass(1000);
  bool wasSent = false;
  realm.server.on(DynastyCGMessage::CG_DYNASTY_CHANGE_SHORT_NAME, [&] { wasSent = true; });
  tap("Confirm");
  EXPECT_FALSE(wasSent);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_CHANGGE_WANGCHAO));
}

TEST_F(Country, TheEndOfAPhaseClosesOnlyItsOwnGroup) {
  open(WINDOW_COUNTRY_WAR);
  tell(GC_COUNTRY_WAR_PANEL, {.leftTime = 5});
  open(WINDOW_LIANG_CANG);
  // The country war ends after 5 seconds, while the granary is open. Its end must not take the
  // granary along.
  pass(6000);
  EXPECT_TRUE(WindowManager::isOpen(GROUP_LIANG_CANG));
  tell(GC_GRANARY_PANEL, {.stage = 2, .countDown = 3});
  pass(4000);
  EXPECT_FALSE(WindowManager::isOpen(GROUP_LIANG_CANG));
}

TEST_F(Country, NewGrainCancelsTheSecondClose) {
  tell(GC_GRANARY_KING_DISTRIBUTE_PANEL, {.rewards = {{"a", 5, 600}}});
  pass(1000);
  // No time passes between the empty list and the new grain, so the close that the empty list
  // started is still pending when it has to be cancelled.
  tell(GC_GRANARY_KING_DISTRIBUTE_PANEL, {});
  tell(GC_GRANARY_KING_DISTRIBUTE_PANEL, {.rewards = {{"b", 5, 600}}});
  pass(2000);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_GUO_WANG_LIANG));
}

TEST_F(Country, AChangeOfOneSlaveLeavesTheOthersClocksAlone) {
  const SlaveData first{.id = 1, .escapeTime = 90}, second{.id = 2, .escapeTime = 30};
  tell(GC_SLAVE_LIST, {.slaves = {first, second}});
  pass(10'000);
  tell(GC_SLAVE_INFO, {.slave = second});
  // A restarted clock for the first slave would have 90'000 ms left, and one that ran on has at
  // most 80'000. The second slave's clock has been set again to 30 seconds, where it would
  // otherwise be down to about 20.
  EXPECT_EQ(TimerManager::getClock(SlaveModelLocator::escapeClockOf(first))->totalTime(), 90'000);
  EXPECT_LT(TimerManager::getClock(SlaveModelLocator::escapeClockOf(first))->leftTime(), 80'001);
  EXPECT_GT(TimerManager::getClock(SlaveModelLocator::escapeClockOf(second))->leftTime(), 29'000);
}

TEST_F(Country, TheEndOfAColonysStageAsksForTheCityThatIsShown) {
  tell(GC_COLONY_CITY, {});
  open(WINDOW_TUANTIAN);
  i32 asked = 0;
  realm.server.on(ColonyCGMessage::CG_COLONY_PANEL, [&](realm::Session&, i32 cityId) { asked = cityId; });
  tell(GC_COLONY_PANEL, {.colonyCity = {.cityId = 41, .stageLeftTime = 2}});
  pass(4000);
  EXPECT_EQ(asked, 41);
}

}  // namespace
}  // namespace game
