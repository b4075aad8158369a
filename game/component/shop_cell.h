#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// What a shop offers.
struct Ware {
  std::optional<BonusInfoData> reward = {};  // gives picture, amount, name and tip, unless they are set
  Text name = {};
  PictureSource picture = {};
  i32 amount = 0;
  PictureSource currency = {};  // the icon beside the price: currencyIcon(CapitalType::GOLD)
  i32 price = 0;
  i32 formerPrice = 0;        // struck out, when it is higher
  i32 limit = 0, bought = 0;  // a limit of 0 is none
  Text limitCaption = {};     // "Today"; else "Limit"
  Text note = {};             // in the dialog
  Text status = {};           // markup in place of the limit's line
  bool isTooDear = false;     // the price is red
  bool staysOpen = false;     // sold out or not, its button stays: the server decides

  i32 left() const { return std::max(std::max(limit, 0) - std::max(bought, 0), 0); }
  bool isSoldOut() const { return limit > 0 && left() == 0; }
  Text shownName() const;
  Text limitLine() const;  // markup; empty without a limit
  void showOn(ItemIcon& icon) const;
};
PictureSource currencyIcon(i32 capitalType);

struct WareLook {
  Words buy = "kit.exchange";  // {}: no button; the window has one for the chosen cell
  Words soldOut = "kit.soldOut";
};

// The face of a ware, 200 x 262, or 200 x 212 without a button.
class WareCard final : public Group {
 public:
  explicit WareCard(const WareLook& look);
  void show(const Ware& ware);
  ItemIcon* icon;
  GButton* buyButton = nullptr;

 private:
  GLabel *name_, *limit_, *former_;
  Quad* strike_;
  Amount* price_;
  Group* stamp_;
};

// A cell of a shop's grid.
//   struct CoinShopItem final : ShopCell<GoodData> {
//     Ware describe(const GoodData& good) override {
//       return {.reward = good.bonus, .currency = currencyIcon(51), .price = good.price, .limit = good.limit,
//               .bought = good.count};
//     }
//     void buy(const GoodData& good) override { ... }  // sends, or opens the feature's ExchangeDialog
//   };
template <class T>
class ShopCell : public RowOf<T> {
 public:
  explicit ShopCell(const WareLook& look = {}) : card(this->put({}, make<WareCard>(look))) {
    this->setSize(card->width(), card->height());
    if (card->buyButton)
      card->buyButton->addEventListener(TRIGGERED, this, [this] { this->withItem(&ShopCell::buy); });
    else
      this->addChoiceGlow();
  }

 protected:
  virtual Ware describe(const T& item) = 0;
  virtual void buy(const T&) {}
  void fill(typename RowOf<T>::Item& item) override { card->show(describe(item)); }
  WareCard* const card;
};

}  // namespace game
