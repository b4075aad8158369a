/*
 * Answers the rebate request with four tiers worked out from their amounts; the figures are the
 * same for every player and nothing is stored.
 */
#include "game/net/message/viprebate.h"
#include "practice/server/belongings.h"
#include "practice/server/realm.h"

namespace practice {
using namespace game;

// Three weeks are left, and the second step is reached.
ANSWERS {
  server.on(ViprebateCGMessage::CG_VIP_REBATE_INFO, [](Session& player) {
    List<VipRebateInfoData> tiers;
    // The rewards grow with the amount: 500 gives 5 books and 10 stones, 5000 gives 50 great books
    // and 100 stones. The divisions are whole, so a tier below 100 would bring no book at all.
    for (i32 amount : {100, 500, 1000, 5000})
      tiers.push_back({amount,
                       amount == 500,
                       {{1, amount, {}},
                        {3, amount * 100, {}},
                        itemBonus(ItemId::gem(amount < 1000 ? 2 : 4)),
                        itemBonus(amount < 1000 ? ItemId::EXP_BOOK : ItemId::GREAT_EXP_BOOK, amount / 100),
                        itemBonus(ItemId::REFINING_STONE, amount / 50)},
                       {}});
    // 620 lies between the tiers of 500 and 1000, which agrees with the flag set for 500 above.
    player.send(ViprebateGCMessage::GC_VIP_REBATE_INFO,
                {.monthRecharge = 620, .rewards = tiers, .leftTime = 21 * 24 * 3600});
  });
  server.helps[98] = {
      "Whatever you recharge counts towards this month's steps. | 本月内的充值会累计到各档返利。",
      "Each step that you reach sends its rewards by mail, once a month. | "
      "每达成一档，奖励将通过邮件发放，每月一次。"};
}

}  // namespace practice
