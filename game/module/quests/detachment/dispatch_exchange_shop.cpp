/*
 * Shows the dialog in which dispatch coins are exchanged for goods. The request for the panel is
 * paired with its answer, and updateData fills both the balance and the list from that one
 * message. For a good in the list, describe hands the shared shop cell its texts, picture, price
 * and limits, and buy sends the exchange request with its id.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"
#include "game/net/message/taskdispatch.h"

namespace game {
namespace {

using namespace TaskdispatchCGMessage;
using namespace TaskdispatchGCMessage;

struct DispatchShopItem final : ShopCell<DispatchTaskShopInfoData> {
  Ware describe(const DispatchTaskShopInfoData& good) override {
    TipManager::registTip(card->icon, good.itemDes);
    // The picture comes from a reward built of the good's type, amount and icon, with the same
    // amount that is handed to the cell.
    return {.name = good.itemName,
            .picture = Goods(rewardWith(good.prizeType, good.itemAmount, good.itemIcon)).picture(true),
            .amount = good.itemAmount,
            .currency = currencyIcon(CapitalType::DISPATCH_COIN),
            .price = good.price,
            .limit = good.count,
            .bought = good.buyCount};
  }
  void buy(const DispatchTaskShopInfoData& good) override { CG_EXCHANGE_PRIZES(good.id, 0); }
};

// What the coins from dispatches buy.
class DispatchExchangeShop final : public DialogFlat {
 public:
  DispatchExchangeShop() : DialogFlat({.title = "DispachtTask.shopName", .width = 936, .height = 460}) {}

 private:
  void initialize() override {
    balance_ = addAmount({56, 76, 320}, {.caption = "DispachtTask.duihuanbi"});
    addLabel({390, 76, 490, 30}, "DispachtTask.duiShopDesc",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    addPanel({16, 120, 904, 322});
    goods_ = addList<DispatchShopItem>(
        {60, 150, 816, 262},
        {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false, .arrows = true});
    asks(CG_REQUEST_SHOP_PANEL, GC_SHOP_PANEL, &DispatchExchangeShop::updateData);
  }
  // The goods go when the dialog closes, so that an old list does not stand there until updateData
  // gets the next answer.
  void onClose() override { goods_->reset(); }

  void updateData(const Of<GC_SHOP_PANEL>& panel) {
    balance_->show(CapitalType::DISPATCH_COIN, panel.exchangeCurrency);
    goods_->setItems(panel.shopInfo);
  }

  Amount* balance_ = nullptr;
  GList* goods_ = nullptr;
};

const ViewClass<DispatchExchangeShop> dispatchExchangeShop{WindowType::WINDOW_DISPACHE_SHOP};

}  // namespace
}  // namespace game
