#pragma once
#include "engine/core/random.h"
#include "game/component/spin.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {

// A drawn prize that has not been claimed yet. The client's wheel runs only for the reply to the draw itself.
// When the player opens the view again later, the prize is shown at once.
struct Draw {
  i32 post = 0;  // slot of the last prize
  bool waits = false;
  void land(i32 slot) { post = slot, waits = true; }
  bool claim() { return std::exchange(waits, false); }
  i8 phase(bool isNew = false) const {
    return static_cast<i8>(!waits  ? DrawPhase::STATE_BEGIN
                           : isNew ? DrawPhase::STATE_RECEIVE_ANIMATE
                                   : DrawPhase::STATE_RECEIVE);
  }
};

// The prizes of the realm's lotteries. They are always the same. Each one is a currency or an item.
BonusInfoData prizeAt(i32 slot);
List<BonusInfoData> prizes(i32 count);

// The same for records that identify a prize by kind and icon id, in their first four fields.
struct PlainPrize {
  i8 prizeType;
  Text iconId, name;
  i32 amount;
};
PlainPrize plainPrizeAt(i32 slot);
template <class T>
List<T> plainPrizes(i32 count) {
  List<T> all;
  for (i32 slot = 0; slot < count; ++slot) {
    const PlainPrize prize = plainPrizeAt(slot);
    all.push_back({prize.prizeType, prize.iconId, prize.name, prize.amount});
  }
  return all;
}

// Makes the button of a function open this activity.
void leadTo(GameServer& server, i32 function, i32 activityType);
// Returns the total gold that the player has spent. Rankings use it, and it earns coins.
i32 goldSpent(Session& player);
// Returns one coin for every `each` gold spent, minus those in `counted`, which have already been given.
i32 earnedBySpending(Session& player, i32 each, i32& counted);
// Returns false and shows a message when the player lacks the gold.
bool payForDraw(Session& player, i32 gold);

// An offer in a points shop. 0 means no limit or no required level.
struct PointOffer {
  i32 prize, price, limit = 0, level = 0;
};
// Converts an offer to the record of a shop. All these records have the same fields in the same order.
template <class Item>
Item wareOf(Session& player, const PointOffer& offer, i32 id, i32 bought) {
  const BonusInfoData prize = prizeAt(offer.prize);
  return {id,          {prize},         nameOf(player, prize), offer.limit > 0,
          offer.limit, offer.level > 0, offer.level,           offer.price,
          bought};
}
bool exchangePoints(Session& player, const PointOffer& offer, i32 times, i32& points, i32& bought);

}  // namespace realm
