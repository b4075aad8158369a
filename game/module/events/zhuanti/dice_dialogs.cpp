// Dialogs of the dice board: purchase of dice, the die of fate, and the shop for points.
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/consume_manager.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/zhuanti/themed_page.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace TreasureraiderCGMessage;
using namespace TreasureraiderGCMessage;
using namespace WindowType;

// Lets the player buy dice, choose the number of a fate die and exchange points for goods. The two
// dialogs request no data when they open: their counts and the price come from player(), which the
// dice board fills from its panel, so that panel has to arrive first. They send their request on
// confirmation, and the buying dialog leaves its closing to the board. The shop page requests a
// panel of its own, and the answer fills its points and wares.
class BuyShaiziDialog final : public DialogFlat {
 public:
  BuyShaiziDialog()
      : DialogFlat({.title = "Zhuanti.buyTilte", .width = 818, .height = 376, .closesOutside = true}) {}

 private:
  void initialize() override {
    limit_ = addLabel({40, 66, 738, 32}, {}, centredLine(Looks::CAPTION));
    addImage({60, 108, 698, 110}, "buynumBg", {.grid = Rect{20, 20, 20, 20}});
    addLabel({84, 108, 210, 110}, "Zhuanti.xuanzeNums", {.style = Looks::NAME, .shrinks = true});
    counts_ = addTabs({310, 138, 136, 50}, {"Zhuanti.ones", "Zhuanti.fives", "Zhuanti.tens"},
                      &BuyShaiziDialog::showCost);
    cost_ = addAmount({40, 238, 738, 36}, {.caption = "CrossTraining.cost", .align = Align::Center});
    // count() is read at the press, so the current tab decides. The dialog stays open until the
    // board receives the panel that confirms the purchase and hides it.
    addButton({222, 296}, "common.confirm", [this] { buy(this, ConsumeType::SHAIZI_BUY, {count()}); });
    addButton({428, 296}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }
  void onOpen() override {
    counts_->setSelectedIndex(0);
    limit_->setText(tr("Zhuanti.tzshuliang", player().shaiziCurnum, player().shaiziMaxNum));
    // The price may have changed since the last opening while the tab is the same, so the cost is
    // worked out here and not left to the tab handler.
    showCost();
  }

  // Turns tabs 0, 1 and 2 into 1, 5 and 10: max lifts 5 * 0 to 1, and the other products pass
  // unchanged. The captions in initialize() must keep this order.
  i32 count() const { return std::max(5 * counts_->selectedIndex(), 1); }
  void showCost() { cost_->show(CapitalType::GOLD, count() * player().shaiziGold); }

  GLabel* limit_ = nullptr;
  Tabs* counts_ = nullptr;
  Amount* cost_ = nullptr;
};
const ViewClass<BuyShaiziDialog> buyShaiziDialog{WINDOW_ZHUANTI_SHAIZI_BUY, STAYS};

struct MingyunButton final : RowOf<i32> {
  MingyunButton() {
    setSize(82, 82);
    addChoiceGlow();
  }
  GImage* face = addImage({5, 5, 72, 72}, {});
  void fill(const i32& point) override {
    face->setTexture(texture(PictureFamily{"putong_", "putong_1"}[point]));
  }
};

class MingyunDialog final : public TextureWindow {
 public:
  MingyunDialog()
      : TextureWindow({.textures = "zhuanti", .textureID = WINDOW_ZHUANTI_MAIN, .closesOutside = true}) {}

 private:
  void initialize() override {
    addImage({0, 0, 612, 320}, "touzi_bg", {.grid = Rect{40, 40, 20, 20}});
    addImage({56, 8, 500, 52}, "touzi_titlebgs");
    addLabel({86, 10, 440, 46}, "Zhuanti.mingyuntz", centredLine(Looks::TITLE));
    addLabel({30, 66, 552, 28}, "Zhuanti.mytzDesc", centredLine(Looks::CAPTION));
    held_ = addLabel({30, 94, 552, 30}, {}, centredLine(Looks::NAME));
    faces_ = addList<MingyunButton>({36, 136, 6 * 82 + 5 * 9, 82},
                                    {.kind = ListLayout::Kind::Horizontal, .gap = 9, .fixed = true});
    // The faces must stay in the order 1 to 6, because confirming sends the selected index plus 1:
    // index 3 stands for point 4.
    faces_->setItems(List<i32>{1, 2, 3, 4, 5, 6});
    addButton({120, 246}, "common.confirm", [this] {
      CG_TREASURE_RAIDER_ROLL_FATE_DICE(faces_->selectedIndex() + 1);
      close();
    });
    addButton({324, 246}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }
  void onOpen() override {
    faces_->setSelectedIndex(0);
    // Read on each opening, since throws and new panels change the count in between.
    held_->setText(tr("Zhuanti.myleftNums", player().fateDiceCount));
  }

  GLabel* held_ = nullptr;
  GList* faces_ = nullptr;
};
const ViewClass<MingyunDialog> mingyunDialog{WINDOW_MINGYUN_SELECT, STAYS};

struct ZhuantiShopItem final : ShopCell<TreasureRaiderShopRewardsMsgData> {
  ZhuantiShopItem() : ShopCell({.buy = "Commerce.exchangeBtn"}) {}
  Ware describe(const TreasureRaiderShopRewardsMsgData& ware) override {
    // front() needs an element, so a ware without bonuses is passed on as nullopt.
    return {.reward = ware.bonusInfos.empty() ? std::nullopt : std::optional(ware.bonusInfos.front()),
            .name = ware.name,
            .currency = texture("event_point"),
            .price = ware.redeemPoints,
            .limit = ware.exchangeQuantityLimit,
            .bought = ware.exchangeCount,
            .limitCaption = tr("card.shopExchangeTimes"),
            .staysOpen = true};
  }
  void fill(const TreasureRaiderShopRewardsMsgData& ware) override {
    ShopCell::fill(ware);
    if (!ware.itemDes.empty())
      TipManager::registTip(card->icon, ware.itemDes, {.align = "TC", .offset = {0, -10}, .width = 250});
  }
  void buy(const TreasureRaiderShopRewardsMsgData& ware) override {
    constexpr i32 SHOP_EXCHANGES = 110;
    // Copies the id, because the player may answer the question after this row has been given
    // another ware.
    const auto exchange = [id = ware.id] { CG_TREASURE_RAIDER_SHOP_EXCHANGE(id); };
    // ConsumeManager decides whether the player is asked. If not, the exchange goes out at once;
    // otherwise it waits for the answer.
    if (!ConsumeManager::checkNeedAlertOther(SHOP_EXCHANGES)) return exchange();
    askPlayer(tr("Zhuanti.duihuanAlet", ware.redeemPoints, ware.name), {this, exchange});
  }
};

class ZhuanTiShop final : public ThemedPage {
 public:
  ZhuanTiShop() : ThemedPage(1280, 720, "zhuanti_page") {}

 private:
  void initialize() override {
    addPageTitle("DispachtTask.shopName");
    addHelp({24, 20}, 142, "DispachtTask.shopName", Align::Left);
    points_ = addLabel({60, 80, 600, 36}, {}, {.style = Looks::AMOUNT, .shrinks = true});
    addImage({40, 122, 1200, 572}, "na_bg_kuang", {.grid = Rect{40, 40, 20, 20}});
    // Five columns of 200 and four gaps of 14 make a width of 1056.
    wares_ = addList<ZhuantiShopItem>(
        {110, 138, 5 * 200 + 4 * 14, 538},
        {.kind = ListLayout::Kind::TiledRows, .gap = 14, .pages = true, .selectable = false, .arrows = true});
    asks(CG_TREASURE_RAIDER_SHOP_PANEL, GC_TREASURE_RAIDER_SHOP_PANEL,
         [this](const Of<GC_TREASURE_RAIDER_SHOP_PANEL>& panel) {
           points_->setText(tr("Zhuanti.leftHDJF", panel.score));
           wares_->setItems(panel.rewards);
         });
  }
  void onOpen() override { wares_->reset(); }

  GLabel* points_ = nullptr;
  GList* wares_ = nullptr;
};
const ViewClass<ZhuanTiShop> zhuanTiShop{WINDOW_ZHUANTI_SHAIZI_SHOP, STAYS};

}  // namespace
}  // namespace game
