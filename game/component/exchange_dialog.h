#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/shop_cell.h"

namespace game {

class GCounter;

// Asks how many of a ware the player wants. A shop's dialog gives it the ware and sends the request:
//   class CoinShopDialog final : public ExchangeDialog {
//     void fill(const GoodData& good) { id_ = good.id; offer(wareOf(good), player.coins); }
//     void exchange(i32 count) override { ShopCGMessage::CG_COIN_SHOPPING(id_, count); }
//   };
class ExchangeDialog : public DialogFlat {
 public:
  explicit ExchangeDialog(Words title = "kit.exchange");

 protected:
  void buildFrame() override;
  // The count begins at 1 and ends at what the holdings pay for and the limit allows.
  void offer(const Ware& ware, double holdings);
  virtual void exchange(i32 count) = 0;  // confirmed; the dialog closes afterwards

 private:
  void showTotal();
  void confirm();
  Ware ware_;
  double holdings_ = 0;
  i32 most_ = 1;
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *limit_ = nullptr, *note_ = nullptr;
  Amount *price_ = nullptr, *total_ = nullptr;
  GCounter* counter_ = nullptr;
};

}  // namespace game
