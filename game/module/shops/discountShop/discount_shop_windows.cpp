/*
 * Runs a shop for gold whose discount is tied to collected points, with a second tab for the tasks
 * that bring them. GC_DISCOUNTSHOP_INTENTION reaches the shop window through fill(), which stores
 * the intention id with the player; purchases and the requests of both tabs send that id back.
 * Goods are chosen in the list and bought with one button in the head. Both tabs show points and
 * time left through their base class.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/component/shop_cell.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

constexpr i32 DISCOUNT_SHOP = 20051;

// Values outside 1 to 10 are pulled to the nearest end, so 0 gives the text for 1 and 12 the one
// for 10.
Text discountText(i32 tenthsOfPrice) {
  return chosenText("DiscountShop.tablediscount", std::clamp(tenthsOfPrice, 1, 10), {});
}

// Base class of both tabs. Shows the player's points and the time left.
class DiscountPage : public TabWindow {
 protected:
  void addHead() {
    addPanel({10, 4, 920, 92}, Panel::Plate);
    points_ = addLabel({112, 14, 170, 34}, {}, {.style = Looks::HEADING, .shrinks = true});
    left_ = addCountdown({112, 54, 170}, ClockType::CLOCK_DISCOUNT_SHOP,
                         {.hidesAtEnd = true, .style = Looks::WARNING});
  }
  void showHead(i32 points, i32 secondsLeft) {
    points_->setText(tr("DiscountShop.curjifen") + " " + std::to_string(points));
    left_->start(secondsLeft);
  }
  // A tab that overrides this must call it too, or its countdown is not stopped on closing.
  void onClose() override { left_->stop(); }

 private:
  GLabel* points_ = nullptr;
  Countdown* left_ = nullptr;
};

// Passes no text for a buy button, since purchases go through the button in the head of the
// window.
struct DiscountShopItem final : ShopCell<DiscountShopInfoData> {
  DiscountShopItem() : ShopCell({.buy = {}}) {}
  Ware describe(const DiscountShopInfoData& good) override {
    return {.name = good.itemName,
            .picture = good.prizeType == PrizeType::TYPE_MATERIAL
                           ? MaterialType::getLargeIcon(Value(good.iconId).toInt())
                           : ResourcePath::getItemImage(good.iconId),
            .amount = good.amount,
            .currency = currencyIcon(CapitalType::GOLD),
            .price = good.nowPrice,
            .formerPrice = good.originalPrice,
            .limit = good.count,
            .bought = good.buyCount};
  }
};

// A shop whose prices fall as the player collects points.
class DiscountShopWindow final : public DiscountPage {
 public:
  void fill(const Of<GC_DISCOUNTSHOP_INTENTION>& shop) {
    // Stored with the player because purchase(), the next request of this window and
    // DiscountTaskWindow read it there.
    player().curintention = shop.intentionId;
    // The discount arrives as a fraction and is kept in tenths, so 0.7 becomes 7. Rounding matters
    // where floating point lands just under 7, which a plain cast would cut to 6.
    player().curDiscont = static_cast<i32>(std::lround(shop.nowDiscount * 10));
    showHead(shop.nowIntegral, shop.countDown);
    discount_->setText(discountText(player().curDiscont));
    List<double> goals;
    for (const DiscountInfoData& tier : shop.discountInfo) goals.push_back(tier.integral);
    List<Text> discounts;
    // The texts follow from the position of a tier, not from its data: three tiers are marked with
    // 9, 8 and 7 tenths. The loop stops at one text per goal, so both lists have the same length.
    for (i32 tenths = 9; discounts.size() < goals.size(); --tenths) discounts.push_back(discountText(tenths));
    tiers_->show(goals, shop.nowIntegral, discounts);
    goods_->setItems(shop.shopInfo);
    // The new list may carry other counts or lack the chosen goods, so name and button are worked
    // out again.
    showButton();
  }

 private:
  void initialize() override {
    addHead();
    addImage({18, 8}, "discount_seal");
    discount_ =
        addLabel({26, 30, 68, 40}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    tiers_ = put({286, 40}, make<LevelBar>(420.f, 16.f));
    chosen_ = addLabel({724, 12, 150}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    buy_ = addButton({726, 42, 140, 48}, "EquipmentWindow.btnLabelBuy", &DiscountShopWindow::purchase,
                     {.enabled = false});
    goods_ = addList<DiscountShopItem>({58, 104, 824, 432}, {.kind = ListLayout::Kind::TiledRows,
                                                             .gap = 8,
                                                             .arrows = true,
                                                             .keepsChoice = by<&DiscountShopInfoData::id>});
    goods_->addEventListener(CHANGE, this, &DiscountShopWindow::showButton);
    addHelp({878, 26}, 115, "DiscountShop.zhekous");
    // No answer is named here because the view registered below receives it and calls fill().
    // Without a positive intention id no request is sent.
    asks([this] {
      if (player().curintention > 0) CG_INTENTIONB_IN(DISCOUNT_SHOP, player().curintention);
    });
  }
  void onOpen() override {
    goods_->reset();
    showButton();
  }

  void showButton() {
    const auto* good = goods_->chosen<DiscountShopInfoData>();
    chosen_->setText(good ? good->itemName : Text());
    if (good) subject_.turnTo(good->id, {buy_});
    // A count of zero means no limit. With a count of 5 the button works up to a buyCount of 4; it
    // is disabled at 5, or when nothing is chosen.
    buy_->setEnabled(good && (good->count == 0 || good->count > good->buyCount));
  }
  void purchase() {
    if (const auto* good = goods_->chosen<DiscountShopInfoData>())
      buy(this, ConsumeType::DISCOUNT_BUY, {player().curintention, good->id, 1});
  }

  GLabel *discount_ = nullptr, *chosen_ = nullptr;  // what the button buys
  LevelBar* tiers_ = nullptr;
  Subject subject_;
  GButton* buy_ = nullptr;
  GList* goods_ = nullptr;
};

struct DiscountShopTaskItem final : RowOf<DiscountShopTaskInfoData> {
  DiscountShopTaskItem() { setSize(920, 138); }
  GImage* ground = addPanel({0, 0, 920, 138}, Panel::Card);
  GIcon* picture = addIcon({16, 24, 90, 90});
  GLabel* title = addLabel({120, 12, 220, 34}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* text = addLabel({350, 12, 550, 34}, {}, {.style = Looks::SMALL, .shrinks = true});
  GImage* box = addPanel({120, 54, 190, 70}, Panel::Plate);
  GLabel* counted =
      addLabel({126, 58, 178, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  GLabel* count =
      addLabel({126, 86, 178, 32}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
  LevelBar* steps = put({350, 84}, make<LevelBar>(530.f, 16.f));

  void fill(const DiscountShopTaskInfoData& task) override {
    picture->setSource(ResourcePath::getGuoYunImage(task.taskType));
    title->setText(task.taskName);
    text->setText(task.taskDescribe);
    counted->setText(task.taskName);
    count->setText(task.currentProgress.toString());
    List<double> goals;
    List<Text> points;
    // Goal and text at the same index belong together: a goal of 100 worth 20 points adds 100 to
    // one list and a text ending in 20 to the other.
    for (const DiscountShopTaskGoalInfoData& goal : task.taskGoalInfo) {
      goals.push_back(goal.taskGoal.toNumber());
      points.push_back(tr("DiscountShop.jifens") + std::to_string(goal.integral));
    }
    steps->show(goals, task.currentProgress.toNumber(), points);
  }
};

class DiscountTaskWindow final : public DiscountPage {
  void initialize() override {
    addHead();
    addImage({18, 8}, "titleTask");
    addLabel({300, 4, 560, 92}, "DiscountShop.tasks", {.style = Looks::LARGE, .align = Align::Center});
    tasks_ = addList<DiscountShopTaskItem>({10, 106, 920, 430}, {.gap = 8, .selectable = false});
    addHelp({878, 26}, 115, "DiscountShop.zhekous");
    // Sends the id that DiscountShopWindow::fill() stored, read at the time of the request rather
    // than when the window is set up.
    asks([] { CG_DISCOUNTSHOP_TASK_INTENTION(player().curintention); }, GC_DISCOUNTSHOP_TASK_INTENTION,
         &DiscountTaskWindow::fill);
  }
  void fill(const Of<GC_DISCOUNTSHOP_TASK_INTENTION>& panel) {
    showHead(panel.nowIntegral, panel.countDown);
    tasks_->setItems(panel.taskInfo);
  }

  GList* tasks_ = nullptr;
};

// fill() is public for this line, which names it as the handler from outside the class.
const ViewClass<DiscountShopWindow> discountShopWindow{
    WindowType::WINDOW_DISCOUNT_SHOP,
    opensOn(GC_DISCOUNTSHOP_INTENTION, &DiscountShopWindow::fill, {.when = answersEntry})};
const TabGroup discountShopGroup{WindowType::GROUP_DISCOUNT_SHOP,
                                 {WindowType::WINDOW_DISCOUNT_SHOP, WindowType::WINDOW_DISCOUNT_TASK},
                                 {.texture = "discountShop"}};
const ViewClass<DiscountTaskWindow> discountTaskWindow{WindowType::WINDOW_DISCOUNT_TASK};

}  // namespace

}  // namespace game
