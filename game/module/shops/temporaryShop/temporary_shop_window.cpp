/*
 * Sells the products of a shop with a time limit, one at a time or up to ten at once. The server's
 * message fills the window with the activity's id, the time left and the products. The window
 * passes the id and the choice of ten to its rows through two static fields of the row type, so
 * these have to be set before the rows are filled. A purchase checks the gold, asks the player and
 * then sends one request for each piece.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/constant/others_type.h"
#include "game/model/activity_manager.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"

namespace game {
namespace {
using IntentionGCMessage::GC_TEMPORARY_SHOP;

struct TemporaryShopRender final : RowOf<TemporaryShopProductData> {
  // Shared by all rows, because a row receives nothing but its product. The window writes both
  // fields, and they outlive it.
  static inline i32 IntentionId = 0;
  static inline bool multipleBuy = false;

  TemporaryShopRender() { setSize(510, 112); }
  GImage* ground = addPanel({0, 0, 510, 112}, Panel::Card);
  ItemIcon* icon = addItem({12, 11, 90, 90});
  GLabel* name = addLabel({114, 8, 230, 32}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* limit = addLabel({114, 40, 230, 26}, {}, {.style = Looks::CAPTION, .html = true});
  Amount* price = addAmount({114, 70, 0, 32});
  GButton* button = addButton({350, 30, 148, 52}, {}, [this] { withItem(&TemporaryShopRender::purchase); });

  // Provisional: count is taken for what was bought. So one can always be asked for, and the server decides.
  static i32 timesOf(const TemporaryShopProductData& product) {
    // With ten wanted, a maximum of 5 and a count of 2, the result is 3. With a count of 5 nothing
    // is left, but the result is still 1. A product without a limit gives 1 or 10.
    const i32 wanted = multipleBuy ? 10 : 1;
    return product.limited ? std::clamp(product.max - product.count, 1, wanted) : wanted;
  }
  void fill(const TemporaryShopProductData& product) override {
    const i32 times = timesOf(product);
    icon->setSource(ResourcePath::getItemImage(product.icon));
    TipManager::registTip(icon, StringUtil::join(product.tips, "\n"));
    name->setText(product.title);
    limit->setText(Ware{.limit = product.limited ? product.max : 0, .bought = product.count}.limitLine());
    // The price is for all pieces together: 3 pieces at 200 show 600. The factor 1. keeps the
    // product from overflowing an integer.
    price->show(currencyIcon(CapitalType::GOLD), 1. * product.price * times);
    button->setLabel(times > 1 ? tr("TemporaryShop.buyTimes", times) : tr("EquipmentWindow.btnLabelBuy"));
    // The request has only one byte for the id. A larger id would buy a different product.
    button->setEnabled(std::in_range<i8>(product.rewardId));
  }
  // Provisional: no request of its own is known; a product is claimed like the reward whose id it carries.
  void purchase(const TemporaryShopProductData& product) {
    // Computed by the same function as the label and the price in fill(), so the question names
    // the same number of pieces.
    const i32 times = timesOf(product);
    const double cost = 1. * product.price * times;
    if (cost > player().gold()) return TipManager::bubble(tr("TemporaryShop.tooDear"));
    // The number of pieces and the id are copied into the action, so a change of the check box
    // during the question does not alter what the player agreed to. The cast to i8 loses nothing,
    // because fill() disables the button for ids outside -128 to 127.
    askBeforeExchange(this, tr("TemporaryShop.reallyBuy", cost, product.title, times),
                      [times, id = static_cast<i8>(product.rewardId)] {
                        const i32 kind = ActivityManager::instance().kindOf(IntentionId);
                        // A request carries no count, so ten pieces are ten requests.
                        for (i32 i = 0; i < times; ++i)
                          IntentionCGMessage::CG_INTENTIONB_REWARD(kind, IntentionId, id);
                      });
  }
};

class TemporaryShopWindow final : public TextureWindow {
 public:
  TemporaryShopWindow()
      : TextureWindow({.textures = "discountBuy", .textureID = WindowType::GROUP_DAILY_DISCOUNT}) {}

  void fill(const Of<GC_TEMPORARY_SHOP>& shop) {
    // Set before the products, because a purchase from the new rows is sent with this id.
    TemporaryShopRender::IntentionId = shop.intentionId;
    left_->start(shop.leftTime);
    products_->setItems(shop.products);
  }

 private:
  void initialize() override {
    // The view port has to be set first, since the next line dereferences it to place the frame.
    viewPort = Rect{0, 0, 1117, 580};
    addSaleFrame(*this, *viewPort, "temporary_shop_bg", "TemporaryShop.title");
    addIcon({6, 280, 310, 292}, ResourcePath::getHeroHalfImage(20023));
    addIcon({802, 280, 310, 292}, ResourcePath::getHeroHalfImage(20032));
    addPanel({295, 86, 527, 478});
    left_ =
        addCountdown({310, 100, 300}, ClockType::CLOCK_TEMPORARY_SHOP, {.says = "TemporaryShop.limitTime"});
    tenfold_ = addCheck({630, 93}, "TemporaryShop.buyMoreTime", &TemporaryShopWindow::chooseTimes);
    products_ = addList<TemporaryShopRender>({303, 142, 510, 348}, {.gap = 5, .selectable = false});
    addAmount({316, 510, 0, 36}, {.style = Looks::AMOUNT})->follow(CapitalType::GOLD);
    addButton({640, 500}, "Very.btn", [] { WindowManager::showWindow(OthersType::WINDOW_VERY); },
              {.style = Looks::SECOND_BUTTON});
  }
  // The static choice may come from an earlier window, so it is set again from this window's check
  // box.
  void onOpen() override { chooseTimes(); }
  void chooseTimes() {
    TemporaryShopRender::multipleBuy = tenfold_->isSelected();
    // The rows must be filled again, because their price, label and number of pieces depend on the
    // choice.
    products_->refresh();
  }

  Countdown* left_ = nullptr;
  GCheck* tenfold_ = nullptr;
  GList* products_ = nullptr;
};

const ViewClass<TemporaryShopWindow> temporaryShopWindow{
    WindowType::WINDOW_TEMPORARY_SHOP, opensOn(GC_TEMPORARY_SHOP, &TemporaryShopWindow::fill)};

}  // namespace

}  // namespace game
