// Dialogs of the festival book: its shop and the purchase of levels.
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/module/events/jiajie/openings.h"
#include "game/module/rewards/common/level_purchase.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;
using namespace WindowType;

// Sells levels of the book and exchanges a currency for prizes, in two dialogs that share no
// state. The purchase dialog receives a BookLevelOffer through LEVELS_OF_BOOK and computes price
// and rewards from its copy. The shop asks the server for its panel, and the reply fills the list,
// the balance and a clock that closes the window when it ends. Each cell of the list sends its own
// exchange request, for one piece or for ten.
class JiajieBuyPanel final : public LevelPurchaseDialog {
  void initialize() override {
    takes(LEVELS_OF_BOOK, [this](const BookLevelOffer& book) {
      book_ = book;
      offer(book.curLevel, book.maxLevel);
    });
  }

  // The level is the target, not a number of levels: from level 12 to 15 at 50 each, the price is
  // (15 - 12) * 50 = 150.
  std::optional<i32> priceOf(i32 level) const override {
    return (level - book_.curLevel) * book_.buyLevelGolds;
  }
  List<BonusInfoData> rewardsBetween(i32 current, i32 level) const override {
    return rewardsOfLevels(book_.rewardArr, &BaoDianRewardInfoMsgData::bonusInfos, current, level);
  }
  void purchase(i32 level) override {
    buy(this, ConsumeType::BAODIAN_BUY_LEVEL, {level});
    close();
  }

  BookLevelOffer book_;
};
const ViewClass<JiajieBuyPanel> jiajieBuyPanel{WINDOW_BAODIAN_BUY};

// A prize in the shop, with a button that buys ten at once.
struct JiajieShopItem final : ShopCell<BaoDianShopInfoMsgData> {
  // Used only to decide whether the button is shown. The request carries the flag 1, not this
  // number.
  static constexpr i32 TEN = 10;
  GButton* ten = card->addButton({126, 205, 60, 52}, Text("×10"),
                                 [this] { CG_HUAN_QING_BAO_DIAN_EXCHANGE_PRIZES(item()->id, 1); },
                                 {.style = Looks::SECOND_BUTTON});

  Ware describe(const BaoDianShopInfoMsgData& prize) override {
    // Provisional: without an icon the kind is a currency, and the count is the limit.
    const Ware ware{
        .name = prize.itemName,
        .picture = prize.itemIcon.empty()
                       ? Goods({static_cast<i16>(prize.prizeType), prize.itemAmount, {}}).picture(true)
                       : prizePicture(prize.prizeType, prize.itemIcon),
        .amount = prize.itemAmount,
        .currency = texture("taskIcon"),
        .price = prize.price,
        .limit = prize.count,
        .bought = prize.buyCount,
        .staysOpen = true};
    TipManager::registTip(card->icon, prize.itemDes);
    // A limit of zero or less counts as unlimited. Otherwise ten must remain: the button shows
    // with 10 left and hides with 9.
    const bool sellsTen = ware.limit <= 0 || ware.left() >= TEN;
    ten->setVisible(sellsTen);
    // Beside the second button, this one ends at 14 + 108 = 122, just before the other starts at
    // 126. Alone, it takes the wider form.
    card->buyButton->setWidth(sellsTen ? 108 : 160);
    card->buyButton->setX(sellsTen ? 14 : 22);
    return ware;
  }
  void buy(const BaoDianShopInfoMsgData& prize) override {
    CG_HUAN_QING_BAO_DIAN_EXCHANGE_PRIZES(prize.id, 0);
  }
};

class JiajieShopWindow final : public DialogFlat {
 public:
  JiajieShopWindow()
      : DialogFlat({.title = "DispachtTask.shopName",
                    .width = 1060,
                    .height = 623,
                    .textures = "baodian",
                    .textureID = WINDOW_BAODIAN}) {}

 private:
  void initialize() override {
    addImage({10, 54, 1040, 560}, "shopBgs", {.grid = Rect{40, 40, 20, 20}});
    points_ = addAmount({34, 66, 300, 36}, {.caption = "Jiajie.wodejifen"});
    left_ = addPair({700, 68, 320}, "Jiajie.duihuanDesc", {}, {.align = Align::Right});
    addLabel({330, 68, 380, 30}, "Jiajie.huodeDesc", centredLine(Looks::HINT));
    // Four cards of 200 and three gaps of 15 need 845. With 15 to spare the list is 860 wide,
    // which leaves 100 on each side of the window.
    prizes_ = addList<JiajieShopItem>({100, 112, 4 * 200 + 3 * 15 + 15, 490},
                                      {.kind = ListLayout::Kind::TiledRows, .gap = 15, .selectable = false});
    asks(CG_HUAN_QING_BAO_DIAN_SHOP_PANEL, GC_HUAN_QING_BAO_DIAN_SHOP_PANEL, &JiajieShopWindow::fill);
    TimerManager::getClock(ClockType::CLOCK_JIAJIE_SHOP_CD, true)
        ->registCallBack(this, &JiajieShopWindow::endTime, &JiajieShopWindow::showTimeLeft);
  }
  void onOpen() override { prizes_->reset(); }

  void fill(const Of<GC_HUAN_QING_BAO_DIAN_SHOP_PANEL>& panel) {
    prizes_->setItems(panel.shopInfo);
    points_->show(texture("taskIcon"), panel.exchangeCurrency);
    // Without "shoptime" the clock is left as it was, while prizes and balance are still updated.
    if (const Value& seconds = panel.extraInfo["shoptime"]; !seconds.isNone())
      TimerManager::addClock(ClockType::CLOCK_JIAJIE_SHOP_CD, seconds.toInt());
  }
  // The clock can run out while the window is closed, hence the test.
  void endTime() {
    if (isOpen()) close();
  }
  void showTimeLeft() {
    left_->setText(TimerManager::getClock(ClockType::CLOCK_JIAJIE_SHOP_CD, true)->leftTimeFormatNew());
  }

  Amount* points_ = nullptr;
  SimpleLabel* left_ = nullptr;
  GList* prizes_ = nullptr;
};
const ViewClass<JiajieShopWindow> jiajieShopWindow{WINDOW_BAODIAN_SHOP};

}  // namespace
}  // namespace game
