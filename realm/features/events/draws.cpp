/*
 * Holds the shared rules of the lotteries and points shops: a fixed prize table, coins earned by
 * spending, and the steps of paying and exchanging. A prize is known by its slot number alone, so
 * the prize shown and the prize given agree as long as both use the same slot. Points and counters
 * belong to the caller and are changed through references.
 */
#include "realm/features/events/draws.h"

#include "game/model/capital_type.h"
#include "game/net/message/character.h"

namespace realm {

BonusInfoData prizeAt(i32 slot) {
  using namespace ItemId;
  // The table repeats after 16 slots, so slot 18 gives the same prize as slot 2.
  switch (slot % 16) {
    case 0: return {CapitalType::GOLD, 188};
    case 1: return {CapitalType::SILVER, 20'000};
    case 2: return itemBonus(gem(3));
    case 3: return {CapitalType::FOOD, 8'000};
    case 4: return itemBonus(HERO_TOKEN, 2);
    case 5: return {CapitalType::SPIRIT, 600};
    case 6: return itemBonus(CHEST);
    case 7: return {CapitalType::STEEL, 5'000};
    case 8: return {CapitalType::GOLD, 66};
    case 9: return itemBonus(EXP_BOOK, 3);
    case 10: return {CapitalType::WOOD, 8'000};
    case 11: return itemBonus(REFINING_STONE, 5);
    case 12: return itemBonus(equipment(1, 4));
    case 13: return {CapitalType::COUPON, 50};
    case 14: return itemBonus(WEAPON_FRAGMENT, 2);
    default: return itemBonus(MASTER_CHEST);
  }
}

List<BonusInfoData> prizes(i32 count) {
  List<BonusInfoData> all;
  for (i32 slot = 0; slot < count; ++slot) all.push_back(prizeAt(slot));
  return all;
}

PlainPrize plainPrizeAt(i32 slot) {
  const BonusInfoData prize = prizeAt(slot);
  // A prize without an icon is a currency. Its bonusType number then serves as the icon id, and
  // the name stays empty.
  if (prize.extraInfo["icon"].isNone())
    return {.prizeType = PrizeType::TYPE_MATERIAL,
            .iconId = std::to_string(prize.bonusType),
            .amount = prize.bonusValue};
  return {.prizeType = PrizeType::TYPE_ITEM,
          .iconId = prize.extraInfo["icon"].toText(),
          .name = prize.extraInfo["name"].toText(),
          .amount = prize.bonusValue};
}

void leadTo(GameServer& server, i32 function, i32 activityType) {
  // The callback runs after this function has returned, so it keeps its own copies of function and
  // activityType.
  server.entered.add(&server, [=](Session& player) {
    player.send(CharacterGCMessage::GC_FUNC_INTENTION_EXTRA_INFO,
                {.funcIndex = function, .intentionID = Activity::INSTANCE, .intentionType = activityType});
  });
}

i32 goldSpent(Session& player) { return kept<i32>(player, "goldSpent"); }

i32 earnedBySpending(Session& player, i32 each, i32& counted) {
  // With 350 gold spent, each = 100 and counted = 2, the result is 1 and counted becomes 3. The
  // remaining 50 gold count towards the next coin. each must not be 0.
  const i32 all = goldSpent(player) / each;
  return all - std::exchange(counted, all);
}

bool payForDraw(Session& player, i32 gold) { return take(player, {{CapitalType::GOLD, gold}}); }

bool exchangePoints(Session& player, const PointOffer& offer, i32 times, i32& points, i32& bought) {
  // Both conditions are tested before anything changes, so a refusal leaves points and bought as
  // they were. With limit 5 and bought 4, times 2 is refused.
  if (points < offer.price * times || (offer.limit > 0 && bought + times > offer.limit)) {
    tell(player, "You cannot exchange that many. | 无法兑换这么多。");
    return false;
  }
  points -= offer.price * times;
  bought += times;
  for (i32 time = 0; time < times; ++time) give(player, {prizeAt(offer.prize)});
  return true;
}

}  // namespace realm
