/*
 * Checks two calculations of the shops against tables of inputs and expected results: how far a
 * bar of goals is filled, and whether an exchange is allowed.
 */
#include <gtest/gtest.h>

#include "game/component/level_bar.h"
#include "game/module/shops/superBuy/super_buy_utils.h"

namespace game {

TEST(Shops, EachGoalOwnsAnEqualStretchOfItsBar) {
  // At 450 the goals 100 and 300 are reached and half of the way from 300 to 600 is done, so 2.5
  // of 5 stretches give 0.5. A goal of 0 counts as reached at once, and no goals give 0.
  const struct {
    List<double> goals;
    double reached, share;
  } cases[] = {{{100, 300, 600, 1000, 1500}, 450, 0.5},
               {{100, 300, 600}, 0, 0},
               {{100, 300, 600}, 300, 2. / 3},
               {{100, 300, 600}, 600, 1},
               {{0, 100}, 0, 0.5},
               {{1e10, 3e10}, 2e10, 0.75},
               {{}, 50, 0}};
  for (const auto& row : cases) EXPECT_DOUBLE_EQ(stepShare(row.goals, row.reached), row.share) << row.reached;
}

TEST(Shops, ABargainNeedsTicketsStockAndLevel) {
  // Of 12 exchanges 3 are used, so 9 remain. 500 tickets would pay for 100 at 5 each, so the case
  // of 10 fails by the stock alone.
  const ExchangeIntentionBonusInfoData reward{.isLimitBuy = 1,
                                              .limitBuyCount = 12,
                                              .exchangeLevel = 30,
                                              .needExchangeTicket = 5,
                                              .isLimitLevel = 1,
                                              .hasBoughtCount = 3};
  const struct {
    i32 tickets, level, times;
    bool may;
  } cases[] = {
      {5, 30, 1, true}, {4, 30, 1, false}, {5, 29, 1, false}, {500, 30, 9, true}, {500, 30, 10, false}};
  for (const auto& row : cases)
    EXPECT_EQ(SuperBuyUtils::checkItemCanBuy(reward, row.tickets, row.level, row.times), row.may)
        << row.tickets << " " << row.level << " " << row.times;
}

}  // namespace game
