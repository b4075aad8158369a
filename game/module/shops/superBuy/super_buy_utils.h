/*
 * Decides whether a reward can be exchanged a given number of times, judging by level, purchase
 * limit and tickets.
 */
#pragma once
#include "game/net/message/intention_gold.h"

namespace game {
namespace SuperBuyUtils {

inline bool checkItemCanBuy(const ExchangeIntentionBonusInfoData& reward, i32 tickets, i32 lordLevel,
                            i32 times) {
  if (reward.isLimitLevel && lordLevel < reward.exchangeLevel) return false;
  if (reward.isLimitBuy && reward.limitBuyCount - reward.hasBoughtCount < times) return false;
  // Multiplied in 64 bits, since a high price times ten could overflow 32.
  return i64{reward.needExchangeTicket} * times <= tickets;
}

}  // namespace SuperBuyUtils

}  // namespace game
