/*
 * Mails a player the rewards for recharge tiers newly reached here, and lists the tiers on
 * request. sendRewards, hooked up through watch, and the panel handler both add chargedBefore to
 * chargedGold and take their prizes from rewardsOf, so mail and panel agree on totals and
 * contents. The claim record "rebate" keeps a tier from being mailed twice.
 */
#include "game/net/message/viprebate.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/shops/very/charges.h"
#include "realm/features/social/mail/letters.h"

namespace realm {
namespace {

constexpr i32 TIERS[] = {100, 500, 1000, 5000}, LAST_DAY = 21;

// The tier is the gold amount, and the rest scales from it: 500 gives 500 gold, 50,000 silver, 5
// books and 10 stones. The divisions round down, so an amount below 100 would give no books.
List<BonusInfoData> rewardsOf(i32 amount) {
  return {{CapitalType::GOLD, amount},
          {CapitalType::SILVER, amount * 100},
          itemBonus(ItemId::gem(amount < 1000 ? 2 : 4)),
          itemBonus(amount < 1000 ? ItemId::EXP_BOOK : ItemId::GREAT_EXP_BOOK, amount / 100),
          itemBonus(ItemId::REFINING_STONE, amount / 50)};
}

// Sends the rewards for newly reached amounts. The amounts that a new role has already reached give nothing.
void sendRewards(Session& player) {
  for (i32 amount : TIERS) {
    // With 300 charged before and 250 since, the total is 550: tier 100 is skipped as old, 500 is
    // mailed and 1000 is not yet reached.
    if (amount <= chargedBefore(player) || amount > chargedBefore(player) + chargedGold(player) ||
        isClaimed(player, "rebate", amount))
      continue;
    // The empty list records the claim without paying anything, since the letter carries the
    // rewards.
    claimOnce(player, "rebate", amount, {});
    sendLetter(player, "Your rebate | 充值返利",
               "You have reached a tier of this month's rebate. These are its rewards. | "
               "您已达成本月返利档位，奖励随信奉上。",
               rewardsOf(amount));
  }
}

}  // namespace

ANSWERS {
  server.on(ViprebateCGMessage::CG_VIP_REBATE_INFO, [](Session& player) {
    // Tiers reached before this role count as reached in the panel too, although they bring no
    // letter.
    const i32 charged = chargedBefore(player) + chargedGold(player);
    List<VipRebateInfoData> tiers;
    for (i32 amount : TIERS)
      tiers.push_back({.rechargeAmount = amount, .reach = amount <= charged, .bonuses = rewardsOf(amount)});
    player.send(ViprebateGCMessage::GC_VIP_REBATE_INFO,
                {.monthRecharge = charged, .rewards = tiers, .leftTime = secondsUntil(player, LAST_DAY)});
  });
  watch(server, sendRewards);
  server.helps[98] = {
      "Whatever you top up counts towards this month's tiers. | 本月内的充值会累计到各档返利。",
      "Each tier you reach sends its rewards by mail, once a month. | "
      "每达成一档，奖励将通过邮件发放，每月一次。"};
}

}  // namespace realm
