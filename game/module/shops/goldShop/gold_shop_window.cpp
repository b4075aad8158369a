/*
 * Sells gift bags for gold, singly or in bulk, and lets the player pay to reset the assortment. A
 * panel from the server passes through fill() into the rows and stays in packs_, against which the
 * next panel is compared to end purchases of bags that are gone or changed. The check box sets a
 * flag in items() that the rows read for count and price. Purchases belong to the stock of a bag,
 * not to the row that shows it.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/constant/others_type.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/goldstore.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace GoldstoreGCMessage;

struct GoldShopRender final : RowOf<GiftBagInfoMsgData> {
  GoldShopRender() { setSize(450, 126); }
  GImage* ground = addPanel({0, 0, 450, 126}, Panel::Card);
  ItemIcon* icon = addItem({12, 13, 100, 100});
  GLabel* name = addLabel({124, 10, 200, 32}, {}, {.style = Looks::NAME, .shrinks = true});
  GList* contents = addRewards({124, 48, 180, 64});
  GLabel* stock =
      addLabel({326, 8, 112, 26}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  Amount* price = addAmount({326, 34, 112, 32}, {.style = Looks::AMOUNT, .align = Align::Center});
  GButton* button = addButton({318, 68, 122, 50}, "EquipmentWindow.btnLabelBuy",
                              [this] { withItem(&GoldShopRender::purchase); });
  Group* soldOut = addStamp({316, 70}, "kit.soldOut");

  static bool isLimited(const GiftBagInfoMsgData& bag) { return bag.maxBuyNum > 0; }
  // Returns the number of bags per purchase: one, or up to ten when buying in bulk.
  static i32 countOf(const GiftBagInfoMsgData& bag) {
    if (!items().goldShop_buyten) return 1;
    // A limited bag with 25 left gives 10, with 3 left gives 3, and with none left still 1, so a
    // sold-out bag shows the price of one.
    return isLimited(bag) ? std::clamp(bag.leftNum, 1, 10) : 10;
  }
  void fill(const GiftBagInfoMsgData& bag) override {
    icon->setSource(ResourcePath::getItemImage(bag.iconId));
    name->setText(bag.name);
    contents->setItems(bag.bonuses);
    const bool isGone = isLimited(bag) && bag.leftNum <= 0;
    stock->setText(isLimited(bag) ? tr("Goldshop.stock", bag.leftNum, bag.maxBuyNum) : Text());
    // Uses the same count as purchase(), so price and order agree. The factor 1. turns the product
    // into floating point from the start, which keeps a large price times ten from overflowing an
    // integer.
    price->show(CapitalType::GOLD, 1. * bag.price * countOf(bag));
    button->setVisible(!isGone);
    soldOut->setVisible(isGone);
  }
  void purchase(const GiftBagInfoMsgData& bag) {
    buy(&stockOf<GiftBagInfoMsgData>(bag.id), ConsumeType::GOLD_SHOP_BUY, {bag.id, countOf(bag)});
  }
};

class GoldShopWindow final : public TabWindow {
 public:
  GoldShopWindow() : TabWindow({.textures = "material", .textureID = WindowType::GROUP_MATERIAL}) {}

 private:
  void initialize() override {
    setTabBackground("goldshop");
    addPanel({10, 8, 920, 50}, Panel::Plate);
    level_ = addLabel({28, 8, 190, 50}, {}, {.style = Looks::HEADING, .shrinks = true});
    addLabel({224, 8, 460, 50}, "Goldshop.secretaryTip", {.style = Looks::HINT, .shrinks = true});
    tenfold_ = addCheck({696, 13}, "Goldshop.checkten", &GoldShopWindow::chooseTimes);
    bags_ = addList<GoldShopRender>({15, 66, 910, 398},
                                    {.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false});

    addPanel({10, 470, 920, 68}, Panel::Plate);
    resetTip_ = addLabel({28, 476, 560, 28}, {}, {.shrinks = true});
    vipTip_ = addLabel({28, 506, 560, 26}, {}, {.style = Looks::HINT, .shrinks = true});
    reset_ = addGroup({600, 470}, {.hidden = true});
    price_ = reset_->addAmount({30, 2, 110, 32});
    // Runs through the middle of the old price, which stands at y 2 with height 32 when it is
    // struck out and so has its centre at 18.
    strike_ = reset_->put({28, 17}, make<Quad>(72.f, 2.f, Ink::WARNING));
    vipPrice_ = reset_->addAmount({30, 34, 110, 32}, {.style = Looks::WARNING});
    reset_->addButton({152, 7}, "Goldshop.reset", &GoldShopWindow::reset);
    addHelp({878, 10}, 111, "Goldshop.title");
    asks(GoldstoreCGMessage::CG_GET_GOLD_STORE_PANEL, GC_GET_GOLD_STORE_PANEL, &GoldShopWindow::fill);
  }
  void onOpen() override { chooseTimes(); }

  void chooseTimes() {
    // The flag must be set before the refresh, because the rows read it in countOf() while they
    // fill.
    items().goldShop_buyten = tenfold_->isSelected();
    bags_->refresh();
  }

  void fill(const Of<GC_GET_GOLD_STORE_PANEL>& panel) {
    const bool isCheaper = panel.resetDiscountPrice != 0;
    // Keeps the price that applies for reset(). With a discount both prices are shown, at y 2 and
    // 34; otherwise the plain one moves to 18, halfway between.
    resetCost_ = isCheaper ? panel.resetDiscountPrice : panel.resetPrice;
    level_->setText(tr("Goldshop.shoplevel", panel.storeLevel));
    // Must come before packs_ is replaced, as it needs the old list to find what has gone.
    endPurchases(panel.giftBagInfoMsg);
    packs_ = panel.giftBagInfoMsg;
    bags_->setItems(packs_);
    resetTip_->setText(panel.leftResetNum == 0 ? tr("Goldshop.noresettime") : panel.resetTip);
    vipTip_->setText(panel.vipTip);
    reset_->setVisible(panel.leftResetNum != 0);
    price_->show(CapitalType::GOLD, panel.resetPrice);
    price_->setY(isCheaper ? 2 : 18);
    strike_->setVisible(isCheaper);
    vipPrice_->setVisible(isCheaper);
    vipPrice_->show(CapitalType::GOLD, panel.resetDiscountPrice);
  }

  // A purchase goes on while the same pack is on sale for the same price, whatever becomes of the others.
  void endPurchases(const List<GiftBagInfoMsgData>& kept) {
    // The number left is not compared, so stock falling from 5 to 4 leaves a purchase running,
    // while a price changing from 100 to 80 ends it.
    const auto goodsOf = [](const GiftBagInfoMsgData& bag) { return std::tie(bag.id, bag.name, bag.price); };
    for (const GiftBagInfoMsgData& bag : packs_)
      if (std::ranges::find(kept, goodsOf(bag), goodsOf) == kept.end())
        stockOf<GiftBagInfoMsgData>(bag.id).endAll();
  }

  void awaitPacks() {  // the server has others already
    // No pack is found in an empty list, so the purchases of all packs shown are ended.
    endPurchases({});
    bags_->setTouchable(false);
    // The bags stay locked until the next panel comes, so the player cannot buy from a list that
    // no longer holds.
    untilAnswer(this, GC_GET_GOLD_STORE_PANEL, [this] { bags_->setTouchable(true); });
  }

  void reset() {
    // Gold equal to the cost is enough. With less, no reset is sent and the player is offered the
    // way to another window.
    if (resetCost_ <= player().gold())
      return buy(this, ConsumeType::GOLD_SHOP_RESET, {}, &GoldShopWindow::awaitPacks);
    askPlayer(tr("crossCountyTeam.recieveGoldTip"),
              {this, [] { WindowManager::showWindow(OthersType::WINDOW_VERY); }, tr("GradeFund.goto")});
  }

  List<GiftBagInfoMsgData> packs_;
  i32 resetCost_ = 0;
  GLabel *level_ = nullptr, *resetTip_ = nullptr, *vipTip_ = nullptr;
  GCheck* tenfold_ = nullptr;
  GList* bags_ = nullptr;
  Group* reset_ = nullptr;
  Amount *price_ = nullptr, *vipPrice_ = nullptr;
  Quad* strike_ = nullptr;
};

const ViewClass<GoldShopWindow> goldShopWindow{WindowType::WINDOW_GOLDSHOP};

}  // namespace

}  // namespace game
