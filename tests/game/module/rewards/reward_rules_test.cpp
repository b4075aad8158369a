/*
 * Checks three rules for rewards by calling them directly: valid birthdays, the progress of the
 * sign-in bar and the order of claims.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/module/rewards/birthday/birthday_rules.h"
#include "game/module/rewards/dailySign/daily_sign.h"
#include "game/module/rewards/imperialWay/imperial_way_rules.h"

namespace game {
namespace {

TEST(RewardRules, ABirthdayIsADateThatSomeYearHas) {
  // February 29 counts, since no year is given. Day 257 would become 1 if it were cut to eight
  // bits, so it has to be checked in full.
  const struct {
    int month, day;
    bool exists;
  } cases[] = {{2, 29, true}, {2, 30, false}, {4, 31, false}, {12, 31, true},
               {0, 1, false}, {13, 1, false}, {1, 0, false},  {1, 257, false}};
  for (const auto& [month, day, exists] : cases)
    EXPECT_EQ(isBirthday(month, day), exists) << month << "/" << day;
}

TEST(RewardRules, EachSignInBoxFillsItsShareOfTheBar) {
  List<NewSignContinuousInfoMsgData> boxes;
  EXPECT_EQ(signProgress(boxes), 0);
  for (i32 percent : {100, 100, 50, 0, 0, 0, 0}) boxes.push_back({.percent = percent});
  // Two full boxes and a half one make 2.5 of 7.
  EXPECT_DOUBLE_EQ(signProgress(boxes), 2.5 / 7);
}

TEST(RewardRules, TheImperialWayListsWhatWaitsThenWhatIsUnderWayThenTheRest) {
  List<i32> ids;
  for (const auto& entry : inClaimOrder(
           {{.id = 5, .state = 2}, {.id = 4, .state = 0}, {.id = 3, .state = 1}, {.id = 1, .state = 0}}))
    ids.push_back(entry.id);
  // State 1 comes first, then state 0 with its ids ascending, then state 2.
  EXPECT_THAT(ids, testing::ElementsAre(3, 1, 4, 5));
}

}  // namespace
}  // namespace game
