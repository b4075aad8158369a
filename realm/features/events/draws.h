#pragma once
#include "engine/core/random.h"
#include "game/component/spin.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {

// What a lord has drawn and not yet claimed. Only the answer to the draw itself makes the client's wheel run;
// whoever closes it and comes back finds the prize waiting.
struct Draw {
  i32 post = 0;  // of the last prize
  bool waits = false;
  void land(i32 slot) { post = slot, waits = true; }
  bool claim() { return std::exchange(waits, false); }
  i8 phase(bool isNew = false) const {
    return static_cast<i8>(!waits ? STATE_BEGIN : isNew ? STATE_RECEIVE_ANIMATE : STATE_RECEIVE);
  }
};

// The prizes of this realm's lotteries: always the same, and each pays into purse or bag.
BonusInfoData prizeAt(i32 slot);
List<BonusInfoData> prizes(i32 count);

// The same for records that name a prize by its kind and the text of an icon's id, in their first four
// fields.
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

// The lord's button of a function leads to this activity.
void leadTo(GameServer& server, i32 function, i32 activityType);
// All the gold that he has spent, which rankings count and which brings coins.
i32 goldSpent(Session& player);
// One for every `each` gold that he has spent. Those in `counted` have been given already.
i32 earnedBySpending(Session& player, i32 each, i32& counted);
bool payForDraw(Session& player, i32 gold);  // or he is told that he lacks it

// What the points of a draw buy. A limit or level of 0 is none.
struct PointOffer {
  i32 prize, price, limit = 0, level = 0;
};
// The wares as their shops list them; the records have the same fields in the same order.
template <class Item>
Item wareOf(Session& player, const PointOffer& offer, i32 id, i32 bought) {
  const BonusInfoData prize = prizeAt(offer.prize);
  return {id,          {prize},         nameOf(player, prize), offer.limit > 0,
          offer.limit, offer.level > 0, offer.level,           offer.price,
          bought};
}
bool exchangePoints(Session& player, const PointOffer& offer, i32 times, i32& points, i32& bought);

}  // namespace realm
