/*
 * Runs the daily discount shop and its bonus for charging gold as two tabs. Both send the same
 * request and read the same answer: one lists the goods and counts down to their refresh, the
 * other shows a locked box until the points reach their total, and then the charging task. Their
 * shared base draws the progress bar, which each tab fills itself. Goods are bought by their place
 * in the list, so a purchase is tied to the clock of the refresh.
 */
#include "engine/codec/encoding.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/component/tip_renderer.h"
#include "game/constant/application_cmd.h"
#include "game/constant/others_type.h"
#include "game/model/material_type.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/dailyshop.h"

namespace game {
namespace {
using namespace DailyshopCGMessage;
using namespace DailyshopGCMessage;

struct DailyshopRender final : ShopCell<DailyShopItemData> {
  DailyshopRender() : ShopCell({.buy = "EquipmentWindow.btnLabelBuy"}) {}

  // The kind of the goods decides how itemIcon is read, and the checks run in order. Items and
  // heroes use it as it is. A material needs a positive number: 12 gives the icon of material 12,
  // while 0 falls through to the currency icon for bonusType.
  static PictureSource pictureOf(const DailyShopItemData& good) {
    using namespace DailyShopGoods;
    const i32 number = Value(good.itemIcon).toInt();
    if (good.bonusType == PRODUCT_TYPE_ITEM || good.bonusType == Goods::ITEM)
      return ResourcePath::getItemImage(good.itemIcon);
    if (good.bonusType == Goods::HERO) return ResourcePath::getHeroHeadImage(good.itemIcon);
    if (good.bonusType == PRODUCT_TYPE_MATERIAL && number > 0) return MaterialType::getLargeIcon(number);
    return CapitalType::getLargeIcon(good.bonusType);
  }
  // hasBought is a mere flag here and fills both counters: goods already bought count as 1 of 1,
  // others as 0 of 0.
  Ware describe(const DailyShopItemData& good) override {
    // The blank status hides the limit, which the server does not send. The stamp marks sold-out goods.
    return {.name = good.itemName,
            .picture = pictureOf(good),
            .amount = good.bonusValue,
            .currency = currencyIcon(good.currency),
            .price = good.currentPrice,
            .formerPrice = good.oldPrice,
            .limit = good.hasBought != 0,
            .bought = good.hasBought != 0,
            .status = " "};
  }
  // The description for the tip is made here and boxed, so the plain renderer is enough and no
  // subclass is needed as for the coupon tips.
  void fill(const DailyShopItemData& good) override {
    ShopCell::fill(good);
    TipManager::registTip(card->icon, Value::box(Description{pictureOf(good), good.itemName, good.tips}),
                          {.renderer = TipRender<GoodsTipRenderer>()});
  }
  // The place is copied when the question is asked, so a later change of the list cannot alter it.
  // Place 2 may hold other goods after a refresh, however, so the question belongs to the running
  // refresh clock rather than to the cell.
  void buy(const DailyShopItemData& good) override {
    // Until other goods take the places by which these are bought.
    askBeforeExchange(TimerManager::getClock(ClockType::CLOCK_RUSHHUOWU, true)->whileRunning(),
                      tr("MaterialWindow.dianquanTips", good.currentPrice, good.itemName,
                         lowerCase(CapitalType::getName(good.currency))),
                      [place = index()] { CG_BUY_DAILY_SHOP_ITEM(place); });
  }
};

// Base class of both tabs. Shows the number of purchases today at the top.
class DailyDiscountPage : public TabWindow {
 protected:
  DailyDiscountPage() { setTabBackground("goldshop"); }
  // Each tab must call this in initialize() before an answer can arrive, because fill() uses
  // progress_, which is null until then.
  void addProgress() {
    addPanel({10, 10, 920, 58}, Panel::Plate);
    addLabel({24, 10, 170, 58}, "DailyDiscountBuyWindow.buyjinDu",
             {.style = Looks::HEADING, .shrinks = true});
    progress_ = addBar({204, 26, 640, 26});
    addHelp({878, 16}, 14, "DailyDiscountBuyWindow.Dec");
  }

  GProgressBar* progress_ = nullptr;
};

class DailyDiscountBuyWindow final : public DailyDiscountPage {
  void initialize() override {
    addPanel({10, 80, 920, 380});
    addHeading({170, 98, 600}, "DailyDiscountBuyWindow.today");
    goods_ = addList<DailyshopRender>(
        {58, 158, 824, 262},
        {.kind = ListLayout::Kind::Horizontal, .gap = 8, .selectable = false, .arrows = true});
    addPanel({10, 470, 920, 66}, Panel::Plate);
    // This clock is also the one that limits the questions in DailyshopRender::buy(), and fill()
    // starts it with the seconds from the server. askAgain is passed along so that the next goods
    // can be fetched when the time is up.
    next_ = addCountdown({28, 490, 500}, ClockType::CLOCK_RUSHHUOWU,
                         {.says = "DailyDiscountBuyWindow.rushtime"}, &DailyDiscountBuyWindow::askAgain);
    addButton({720, 476, 200, 54}, "DailyDiscountBuyWindow.chongzhiYou",
              [] { WindowManager::showWindow(WindowType::WINDOW_DAILY_DISCOUNT_CHARGE); });
    addProgress();
    asks(CG_REQUEST_DAILY_SHOP, GC_DAILY_SHOP, &DailyDiscountBuyWindow::fill);
  }
  void onClose() override { goods_->reset(); }

  void fill(const Of<GC_DAILY_SHOP>& shop) {
    progress_->show(shop.points, shop.totalPoints);
    goods_->setItems(shop.items);
    next_->start(shop.leftRefreshTimeInSeconds);
  }

  GList* goods_ = nullptr;
  Countdown* next_ = nullptr;
};

class DailyDiscountChargeWindow final : public DailyDiscountPage {
  void initialize() override {
    addIcon({4, 178, 380, 358}, ResourcePath::getHeroHalfImage(20038));
    addPanel({380, 84, 550, 452});

    // Both groups lie at the same place and start hidden, so neither is seen before the first
    // answer; fill() then shows exactly one of them.
    locked_ = addGroup({380, 84}, {.hidden = true});
    locked_->addImage({165, 40}, "locked_box");
    locked_->addLabel({30, 280, 490}, "DailyDiscountBuyWindow.Dec1",
                      {.style = Looks::HEADING, .align = Align::Center});
    locked_->addLabel({40, 330, 470}, "DailyDiscountBuyWindow.Dec2",
                      {.style = Looks::SMALL, .align = Align::Center});

    task_ = addGroup({380, 84}, {.hidden = true});
    task_->addLabel({30, 24, 490}, "DailyDiscountBuyWindow.Dec3", {.align = Align::Center});
    needed_ = task_->addAmount({30, 96, 490, 52}, {.caption = "Very.btn",
                                                   .style = Looks::HEADLINE,
                                                   .captionStyle = Looks::LARGE,
                                                   .align = Align::Center,
                                                   .icon = 48});
    extra_ = task_->addAmount({30, 160, 490, 52}, {.caption = "DailyDiscountBuyWindow.extra",
                                                   .style = Looks::HEADLINE,
                                                   .captionStyle = Looks::LARGE,
                                                   .align = Align::Center,
                                                   .icon = 48});
    share_ = task_->addBar({60, 240, 430, 26});
    charged_ =
        task_->addPair({60, 278, 430}, "DailyDiscountBuyWindow.curchongZhi", {}, {.align = Align::Center});
    left_ = task_->addCountdown({60, 320, 430}, ClockType::CLOCK_LOSTYOUHUI,
                                {.says = "TemporaryShop.limitTime", .align = Align::Center});
    task_->addButton({175, 374, 200, 54}, "DailyDiscountBuyWindow.mschongzhi",
                     [] { WindowManager::showWindow(OthersType::WINDOW_VERY); });
    addProgress();
    asks(CG_REQUEST_DAILY_SHOP, GC_DAILY_SHOP, &DailyDiscountChargeWindow::fill);
  }

  void fill(const Of<GC_DAILY_SHOP>& shop) {
    progress_->show(shop.points, shop.totalPoints);
    // With 3 of 5 points the locked box is shown, with 5 of 5 the task. The two conditions are
    // opposites, so they have to be changed together.
    locked_->setVisible(shop.points != shop.totalPoints);
    task_->setVisible(shop.points == shop.totalPoints);
    needed_->show(CapitalType::GOLD, shop.needChargeGold);
    extra_->show(CapitalType::GOLD, shop.extraBonusGold);
    share_->show(shop.chargedGold, shop.needChargeGold);
    // The percentage is cut, not rounded: 250 of 600 gives 25000 / 600, shown as 41%. The product
    // is formed in 64 bits because 32 bits would overflow from 21,474,837 gold on, and a need of
    // zero shows 0% instead of dividing by it.
    share_->setStateText(
        std::to_string(shop.needChargeGold > 0 ? i64{shop.chargedGold} * 100 / shop.needChargeGold : 0) +
        "%");
    charged_->setText(outOf(shop.chargedGold, shop.needChargeGold));
    left_->start(shop.leftChargeTimeInSeconds);
  }

  Group *locked_ = nullptr, *task_ = nullptr;
  Amount *needed_ = nullptr, *extra_ = nullptr;
  GProgressBar* share_ = nullptr;
  SimpleLabel* charged_ = nullptr;
  Countdown* left_ = nullptr;
};

const ViewClass<DailyDiscountBuyWindow> dailyDiscountBuyWindow{WindowType::WINDOW_DAILY_DISCOUNT_BUY};
const TabGroup dailyDiscountGroup{
    WindowType::GROUP_DAILY_DISCOUNT,
    {WindowType::WINDOW_DAILY_DISCOUNT_BUY, WindowType::WINDOW_DAILY_DISCOUNT_CHARGE},
    {.texture = "discountBuy"}};
const ViewClass<DailyDiscountChargeWindow> dailyDiscountChargeWindow{
    WindowType::WINDOW_DAILY_DISCOUNT_CHARGE};

}  // namespace

}  // namespace game
