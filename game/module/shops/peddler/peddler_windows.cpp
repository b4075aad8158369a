/*
 * Shows a changing stock of goods and a dialog for buying one of them. A tap on a row passes its
 * good to the dialog, which starts the purchase by the good's place in the stock. The window keeps
 * a copy of the list, both to recognise a new stock and to replace single goods after an update.
 * Purchases and restocking belong to the shared stock owner, which is ended when the goods change,
 * so that no question about old goods stays open.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/model/material_type.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/shop.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace ShopGCMessage;

constexpr Opening<HuolangItemData> PEDDLER_GOOD{WindowType::WINDOW_PEDDLER_BUY_DIALOG};

bool isSoldOut(const HuolangItemData& good) { return good.soldOut == 1; }

// The icon field has two meanings: for a material it holds the number of the material as text, for
// other goods the name of an image.
PictureSource pictureOf(const HuolangItemData& good) {
  return good.shopItemType == ShopItemType::PRODUCT_TYPE_MATERIAL
             ? MaterialType::getLargeIcon(Value(good.icon).toInt())
             : ResourcePath::getItemImage(good.icon);
}

Owner& stock() { return stockOf<HuolangItemData>(); }  // the goods are bought by their places

struct PeddlerRender final : ShopCell<HuolangItemData> {
  PeddlerRender() : ShopCell({.buy = {}}) {
    whenTapped(this, this, [this] {
      if (item() && !isSoldOut(*item())) WindowManager::showWindow(PEDDLER_GOOD, *item(), Shown::OnTop);
    });
  }
  // The yes-or-no answer is used as a number: a sold-out good counts as 1 of 1 bought, any other
  // as 0 of 0.
  Ware describe(const HuolangItemData& good) override {
    // The blank status hides the limit, which the server does not send. The stamp marks sold-out goods.
    return {.name = good.name,
            .picture = pictureOf(good),
            .amount = good.count,
            .currency = currencyIcon(good.currency),
            .price = good.price,
            .limit = isSoldOut(good),
            .bought = isSoldOut(good),
            .status = " "};
  }
};

class PeddlerWindow final : public TabWindow {
  void initialize() override {
    setTabBackground("marketBg");
    goods_ = addList<PeddlerRender>(
        {46, 18, 848, 440},
        {.kind = ListLayout::Kind::TiledRows, .gap = 16, .selectable = false, .name = "pedlarGood"});
    addPanel({10, 470, 920, 66}, Panel::Plate);
    next_ =
        addCountdown({28, 490, 380}, ClockType::CLOCK_YOUHUO_LANG_REF, {.says = "Peddler.lblNextUpdateTime"});
    left_ = addPair({420, 490, 310}, "Peddler.lblNextUpdateNumber", {}, {.align = Align::Right});
    // The callback ends the stock itself, because a restock may bring the same ids again, and the
    // comparison in fill would not notice that.
    restock_ = addButton({748, 476}, "common.refresh",
                         [] { buy(&stock(), ConsumeType::HUOLANG_REFRESH, {}, [] { stock().endAll(); }); });
    asks(ShopCGMessage::CG_REQUEST_HUOLANG_SHOP, GC_HUOLANG_SHOP_ITEMS, &PeddlerWindow::fill);
    hears(GC_HUOLANG_ITEM_UPDATE, &PeddlerWindow::update);
  }

  void fill(const Of<GC_HUOLANG_SHOP_ITEMS>& shop) {
    constexpr auto GOOD = &HuolangItemData::shopItemId;
    // The first reply has nothing to compare with. Later, ids 1, 2, 3 followed by 1, 2, 4 count as
    // a new stock, and so does a different order or length, since goods are bought by place. The
    // check must run before kept_ is overwritten.
    if (!kept_.empty() && !std::ranges::equal(kept_, shop.items, {}, GOOD, GOOD)) {
      stock().endAll();
      WindowManager::hideWindow(WindowType::WINDOW_PEDDLER_BUY_DIALOG);
    }
    kept_ = shop.items;
    goods_->setItems(kept_);
    next_->start(shop.nextRefreshTime);
    left_->setText(std::to_string(shop.leftRefreshTimes));
    restock_->setVisible(shop.leftRefreshTimes != 0);
  }
  // The good is found by its place and not by its id. If no place matches, the list is shown again
  // unchanged.
  void update(const Of<GC_HUOLANG_ITEM_UPDATE>& reply) {
    for (HuolangItemData& good : kept_)
      if (good.index == reply.item.index) good = reply.item;
    goods_->setItems(kept_);
  }

  List<HuolangItemData> kept_;
  GList* goods_ = nullptr;
  Countdown* next_ = nullptr;
  SimpleLabel* left_ = nullptr;
  GButton* restock_ = nullptr;
};

class PeddlerBuyDialog final : public DialogFlat {
 public:
  PeddlerBuyDialog() : DialogFlat({.width = 524, .height = 425}) {}

 private:
  void initialize() override {
    icon_ = addItem({197, 74, 130, 130});
    text_ = addLabel({62, 212, 400, 80}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
    price_ = addAmount({162, 298, 200, 36}, {.style = Looks::AMOUNT, .align = Align::Center});
    addButton({178, 346}, "EquipmentWindow.btnLabelBuy", &PeddlerBuyDialog::purchase);
    takes(PEDDLER_GOOD, &PeddlerBuyDialog::fill);
  }

  void fill(const HuolangItemData& good) {
    if (good.icon.empty() && good.name.empty()) return;  // the dialog was opened without an item
    index_ = good.index;
    setTitle(good.name);
    icon_->setSource(pictureOf(good));
    icon_->setCount(good.count, true);
    text_->setText(good.description);
    price_->showCost(good.currency, good.price);
  }
  void purchase() {
    // Tests whether a good has been shown, not whether its place is zero, so place 0 can be bought
    // too. The purchase belongs to the stock and not to the dialog, which can therefore close at
    // once.
    if (index_) buy(&stock(), ConsumeType::HUOLANG_BUY_ITEM, {*index_});
    close();
  }

  // Empty until fill has received a real good. Until then the buy button only closes the dialog.
  std::optional<i32> index_;
  ItemIcon* icon_ = nullptr;
  GLabel* text_ = nullptr;
  Amount* price_ = nullptr;
};

const ViewClass<PeddlerWindow> peddlerWindow{WindowType::WINDOW_PEDDLER};
const TabGroup peddlerGroup{WindowType::GROUP_PEDDLER, {WindowType::WINDOW_PEDDLER}, {.texture = "material"}};
const ViewClass<PeddlerBuyDialog> peddlerBuyDialog{WindowType::WINDOW_PEDDLER_BUY_DIALOG};

}  // namespace

}  // namespace game
