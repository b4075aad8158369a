#pragma once
#include "game/net/message/charge.h"
#include "realm/server/realm.h"

namespace realm {

// A product that is sold for money, independent of the channel's payment method. Its id is 100 * window
// number + n.
//   const ForMoney pass{{.chargeID = 2110001, .price = 68, .title = "Pass | 战令", .deliver = activate}};
//   player.send(GC_PASS_CAN_BUY, {.canBuy = 1, .charges = pass.info(player)});
class ForMoney {
 public:
  struct Product {
    i32 chargeID, price;
    Text title;
    std::function<void(Session&)> deliver;
  };
  explicit ForMoney(Product product);
  ChargeInfoData info(const Session& player) const;

 private:
  i32 chargeID_;
};

i32 chargedBefore(Session& player);       // this realm sold him anything; none for a newcomer
i32 chargedGold(Session& player);         // gold value of the purchases in this realm
i32 chargedOn(Session& player, i32 day);  // by day of the player; see phases.h
bool holdsMonthCard(Session& player);

}  // namespace realm
