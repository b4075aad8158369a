// The shop of the programme for returning players.
#include "game/base/timer_manager.h"
#include "game/component/exchange_dialog.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/playerReturned/returned.h"

namespace game {
namespace {

using namespace PlayercomebackCGMessage;
using namespace PlayercomebackGCMessage;

// Runs the coin shop for returning players and the dialog that buys from it. A panel message
// updates the balance, the goods and the countdown; pressing buy on a good passes that good to the
// dialog, which sends its id and the chosen count to the server. Both views describe a good
// through wareOf, so price and limit agree. The dialog reads the balance that the shop last stored
// in the player model.
constexpr char COIN[] = "capital_70";

Ware wareOf(const PlayerComeBackShopInfoMsgData& good, PictureSource coin) {
  Ware ware{.name = good.rewardName,
            .currency = std::move(coin),
            .price = good.price,
            .limit = good.buyLimit,
            .bought = good.buyCount,
            .limitCaption = tr("TemporaryShop.limitPurchase")};
  // A good may come without a reward, and front on an empty list is undefined. Of several rewards
  // only the first is shown.
  if (!good.reward.empty()) ware.reward = good.reward.front();
  // A limit of 0 gets its own status text. It reuses limitCaption, so it has to follow the
  // initialisation above.
  if (good.buyLimit == 0) ware.status = ware.limitCaption + " " + tr("DreamLand.Null");
  return ware;
}

struct PlayerReturnShopItem final : ShopCell<PlayerComeBackShopInfoMsgData> {
  PlayerReturnShopItem() : ShopCell({.buy = "MaterialWindow.btnLabelBuy", .soldOut = "TeHuiShop.ysq"}) {}
  Ware describe(const PlayerComeBackShopInfoMsgData& good) override { return wareOf(good, texture(COIN)); }
  void buy(const PlayerComeBackShopInfoMsgData& good) override {
    WindowManager::showWindow(GOOD_TO_BUY, good, Shown::OnTop);
  }
};

class PlayerReturnedShop final : public TabWindow {
 public:
  PlayerReturnedShop()
      : TabWindow({.textures = "playerReturned",
                   .textureID = WindowType::GROUP_PLAYER_RETURNED,
                   .releasesTextures = true}) {}

 private:
  void initialize() override {
    setHelp(163, "TabWindow.title9753");
    addPanel({20, 8, 900, 48}, Panel::Plate);
    addImage({34, 18, 28, 28}, "icon_time");
    left_ = addPair({70, 18}, "rewardWindow.lblTimeLp", {}, {.color = Ink::WARNING});
    coins_ = addAmount({560, 12, 344, 40}, {.caption = "HuiGui.huiguibi", .align = Align::Right, .icon = 36});
    goods_ = addList<PlayerReturnShopItem>(
        {34, 66, 878, 472}, {.kind = ListLayout::Kind::TiledRows, .gap = 22, .selectable = false});
    asks(CG_REQ_PLAYER_COMEBACK_SHOP_PANEL, GC_PLAYER_COMEBACK_SHOP_PANEL, &PlayerReturnedShop::fill);
  }
  void onClose() override { TimerManager::stop(ClockType::CLOCK_HUIGUI_CD); }

  void fill(const Of<GC_PLAYER_COMEBACK_SHOP_PANEL>& panel) {
    // Stored in the player model as well as shown, because the purchase dialog takes its balance
    // from there.
    player().set(player().huiguiCoin, panel.comeBackCoin);
    coins_->show(texture(COIN), panel.comeBackCoin);
    goods_->reset();
    goods_->setItems(panel.shopInfos);
    // showLeft writes only while the clock is running, so text from an earlier panel has to be
    // cleared here once the time is over.
    if (panel.leftTime <= 0) left_->setText({});
    TimerManager::addClock(ClockType::CLOCK_HUIGUI_CD, std::max(panel.leftTime, 0))
        ->registCallBack(this, nullptr, &PlayerReturnedShop::showLeft);
  }
  // The clock is looked up by its type at each call and may be absent or stopped; the label then
  // keeps its text.
  void showLeft() {
    if (const TimerClock* clock = TimerManager::getClock(ClockType::CLOCK_HUIGUI_CD);
        clock && clock->running())
      left_->setText(returnTimeLeft(*clock));
  }

  SimpleLabel* left_ = nullptr;
  Amount* coins_ = nullptr;
  GList* goods_ = nullptr;
};

class PlayerReturnBuyDialog final : public ExchangeDialog {
 public:
  PlayerReturnBuyDialog() : ExchangeDialog("HuiGui.shopTitle") {}

 private:
  void initialize() override {
    takes(GOOD_TO_BUY, [this](const PlayerComeBackShopInfoMsgData& good) {
      // Index 0 is a filler, so that the types 1 to 3 can be used as indexes directly. The range
      // check below keeps other types away from the table and leaves out their line.
      constexpr Words KINDS[] = {{}, "HuiGui.type1", "HuiGui.type2", "HuiGui.type3"};
      const Text kind =
          good.rewardType >= 1 && good.rewardType <= 3 ? tr(KINDS[good.rewardType]) + "\n" : Text();
      // Kept for exchange, which receives only the count. It is replaced each time a good is
      // handed to the dialog.
      id_ = good.rewardId;
      Ware ware = wareOf(good, texture(COIN));
      ware.note = kind + tr("HuiGui.shopDesc");
      offer(ware, player().huiguiCoin);
    });
  }
  void exchange(i32 count) override { CG_PLAYER_COMEBACK_SHOPPING(id_, count); }
  i32 id_ = 0;
};

const ViewClass<PlayerReturnedShop> playerReturnedShop{WindowType::WINDOW_PLAYER_RETURNED_SHOP};
const ViewClass<PlayerReturnBuyDialog> playerReturnBuyDialog{WindowType::WINDOW_PLAYER_RETURNED_BUY};

}  // namespace
}  // namespace game
