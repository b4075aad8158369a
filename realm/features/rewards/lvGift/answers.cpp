/*
 * Sells one gift bag for every ten levels, each a single time. The ladder bags holds the level
 * rule, the contents and the record of purchases, and offerOf adds price and deadline. List,
 * detail view and purchase all rely on the ladder's state, so a bag that was bought or is still
 * out of reach can be neither viewed nor paid for.
 */
#include "game/net/message/lvllimitsale.h"
#include "realm/features/rewards/common/ladders.h"

namespace realm {
namespace {

using namespace LvllimitsaleGCMessage;

constexpr i32 LEVELS_APART = 10;

// Bag 2 needs level 20 and holds richPrize(3), plainPrize(11) and plainPrize(14).
const Ladder bags{
    {"levelBag", 8, [](Session& player, i32 bag) { return bag * LEVELS_APART <= levelOf(player); },
     [](i32 bag) {
       return List<BonusInfoData>{richPrize(bag + 1), plainPrize(5 * bag + 1), plainPrize(5 * bag + 4)};
     }}};

// Computed anew for each request, with nothing stored: bag 3 belongs to level 30 and costs 144.
// The deadline follows the current day, so an unsold bag gets a new one the next day.
LimitBonusBagBriefData offerOf(Session& player, i32 bag) {  // on sale until midnight
  return {.bagID = bag,
          .bagLvl = bag * LEVELS_APART,
          .cost = 48 * bag,
          .lastTime = secondsUntil(player, today(player) + 1)};
}

// Takes the purchase arguments as they arrive. The test for an empty list must come first, because
// bag[0] would otherwise read past its end.
bool isOnSale(Session& player, const List<i32>& bag) {
  return !bag.empty() && bags.state(player, bag[0]) == 1;
}

}  // namespace

ANSWERS {
  server.on(LvllimitsaleCGMessage::CG_SHOW_LIMIT_SALE_BAG_PANEL, [](Session& player) {
    List<LimitBonusBagBriefData> offers;
    for (i32 bag : bags.waiting(player)) offers.push_back(offerOf(player, bag));
    player.send(GC_LIMIT_SALE_PANEL, {.bags = offers});
  });
  server.on(LvllimitsaleCGMessage::CG_GET_LIMIT_SALE_BAG_DELTAIL, [](Session& player, i32 bag) {
    // The single id is wrapped in a list to share the purchase check. It also keeps offerOf and
    // the reward rule from working on a bag number out of range.
    if (!isOnSale(player, {bag})) return tell(player, "That gift is no longer on sale. | 该礼包已下架。");
    const LimitBonusBagBriefData offer = offerOf(player, bag);
    player.send(GC_LIMIT_SALE_BAG_DELTAIL, {.bag = {.bagID = bag,
                                                    .bagLvl = offer.bagLvl,
                                                    .cost = offer.cost,
                                                    .lastTime = offer.lastTime,
                                                    .bonus = bags.rules.rewards(bag)}});
  });
  server.sells(
      ConsumeType::LV_GIFTBUY,
      [](Session& player, const List<i32>& bag) {
        // The price comes from the server's own offer, not from the client, and a refusal takes
        // its place when the bag is not on sale.
        return isOnSale(player, bag) ? offerOf(player, bag[0]).cost
                                     : refuse(player, "That gift is no longer on sale. | 该礼包已下架。");
      },
      [](Session& player, const List<i32>& bag) {
        // The claim marks the bag as bought, and success is announced only if it went through.
        // Reading bag[0] relies on the list having passed isOnSale in the price step.
        if (!bags.claim(player, bag[0])) return;
        player.send(GC_BUY_LIMIT_SALE_BAG_SUCCESS, {.bagId = bag[0], .bagNum = 1});
      });
}

}  // namespace realm
