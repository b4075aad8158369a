#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/shop_cell.h"

namespace game {

class GCounter;

// A dialog that asks for a quantity to buy. Each shop derives a dialog that provides the goods and sends the
// request:
//   class CoinShopDialog final : public ExchangeDialog {
//     void fill(const GoodData& good) { id_ = good.id; offer(wareOf(good), player.coins); }
//     void exchange(i32 count) override { ShopCGMessage::CG_COIN_SHOPPING(id_, count); }
//   };
class ExchangeDialog : public DialogFlat {
 public:
  explicit ExchangeDialog(Words title = "kit.exchange");

 protected:
  void buildFrame() override;
  // The quantity starts at 1 and is limited by the player's holdings and the purchase limit.
  void offer(const Ware& ware, double holdings);
  virtual void exchange(i32 count) = 0;  // called on confirmation; the dialog closes afterwards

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
