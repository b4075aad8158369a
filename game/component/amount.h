#pragma once
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// An icon of a currency or resource with a number: a price, a gain, or what the player owns.
//   price_ = addAmount({40, 300, 160}, {.align = Align::Center});
//   price_->show(CapitalType::GOLD, 200);
class Amount final : public Group {
 public:
  Amount(Parts* view, const AmountLook& look);
  void show(i32 capitalType, double amount);
  void show(PictureSource icon, double amount);
  void show(PictureSource icon, Text amount);
  void show(const BonusInfoData& reward);         // with its own picture, else that of its currency
  void showCost(i32 capitalType, double amount);  // red if the player has less
  void follow(i32 capitalType);                   // shows what the player has and follows its changes
  void setLacking(bool isLacking);

 protected:
  void layout() override;

 private:
  const Align align_;
  Group* line_ = nullptr;
  GIcon* icon_ = nullptr;
  GLabel* number_ = nullptr;
  u32 color_;
};

}  // namespace game
