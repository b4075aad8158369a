#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// An article in a shop.
struct Ware {
  std::optional<BonusInfoData> reward = {};  // provides picture, amount, name and tip unless they are set
  Text name = {};
  PictureSource picture = {};
  i32 amount = 0;
  PictureSource currency = {};  // the icon of the currency: currencyIcon(CapitalType::GOLD)
  i32 price = 0;
  i32 formerPrice = 0;        // crossed out; only shown if it is higher
  i32 limit = 0, bought = 0;  // limit 0: unlimited
  Text limitCaption = {};     // for example "Today"; default: "Limit"
  Text note = {};             // shown in the purchase dialog
  Text status = {};           // markup that replaces the line with the limit
  bool isTooDear = false;     // shows the price in red
  bool staysOpen = false;     // keeps the button active even if it is sold out, because the server decides

  i32 left() const { return std::max(std::max(limit, 0) - std::max(bought, 0), 0); }
  bool isSoldOut() const { return limit > 0 && left() == 0; }
  Text shownName() const;
  Text limitLine() const;  // markup; empty if there is no limit
  void showOn(ItemIcon& icon) const;
};
PictureSource currencyIcon(i32 capitalType);

struct WareLook {
  Words buy = "kit.exchange";  // {}: no button, because the window has one for the selected cell
  Words soldOut = "kit.soldOut";
};

// Displays an article; 200 x 262 points, or 200 x 212 without a button.
class WareCard final : public Group {
 public:
  explicit WareCard(const WareLook& look);
  void show(const Ware& ware);
  ItemIcon* icon = nullptr;
  GButton* buyButton = nullptr;

 private:
  GLabel *name_ = nullptr, *limit_ = nullptr, *former_ = nullptr;
  Quad* strike_ = nullptr;
  Amount* price_ = nullptr;
  Group* stamp_ = nullptr;
};

// A cell in a shop's grid.
//   struct CoinShopItem final : ShopCell<GoodData> {
//     Ware describe(const GoodData& good) override {
//       return {.reward = good.bonus, .currency = currencyIcon(CapitalType::FIVE_ZHU_COIN),
//               .price = good.price, .limit = good.limit, .bought = good.count};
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
