#pragma once
#include "game/component/group.h"

namespace game {

// A number behind the icon of what it counts: a price, a gain, what the player holds.
//   price_ = addAmount({40, 300, 160}, {.align = Align::Center});
//   price_->show(CapitalType::GOLD, 200);
class Amount final : public Group {
 public:
  Amount(Parts* view, const AmountLook& look);
  void show(i32 capitalType, double amount);
  void show(PictureSource icon, double amount);
  void show(PictureSource icon, Text amount);
  void showCost(i32 capitalType, double amount);  // red when the player has less
  void follow(i32 capitalType);                   // what the player has of it, from now on
  void setLacking(bool isLacking);

 protected:
  void layout() override;

 private:
  const Align align_;
  Group* line_;
  GIcon* icon_;
  GLabel* number_;
  u32 color_;
};

}  // namespace game
