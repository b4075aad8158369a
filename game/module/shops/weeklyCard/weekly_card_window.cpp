/*
 * Sells two weekly cards and lets the player collect the reward of an active one. WeeklyCardWindow
 * asks for the panel data and fill() gives each WeeklyCardItem its part, from which setData()
 * chooses between the price with a buy button, a receive button and a stamp. A card priced in gold
 * is bought directly through buy(). For other cards purchase() first asks the server, and the
 * reply reaches leaveToBuy, which hands it to ManagerVery for payment.
 */
#include "framework/core/responder/n_responder.h"
#include "game/component/kit.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/weeklycard.h"
#include "game/service/manager_very.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace WeeklycardCGMessage;
using namespace WeeklycardGCMessage;

// Stands at file level and not in the window, so handling the reply does not rest on a member of
// the window. A refusal is passed on too, as canBuy.
const AlwaysHears leaveToBuy{GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, [](const auto& reply) {
                               ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
                             }};

class WeeklyCardItem final : public Group {
 public:
  WeeklyCardItem(Parts* window, i32 cardType, const PictureName& painting, Words title)
      : Group(window), cardType_(cardType) {
    addImage({0, 0, 400, 470}, painting);
    addLabel({20, 14, 360, 46}, title, {.style = Looks::TITLE, .align = Align::Center});
    addLabel({20, 76, 360, 28}, "WeeklyCard.meirisunbingedu",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    allowance_ = addBar({60, 108, 280, 24});
    multiplier_ = addLabel({20, 144, 360, 30}, {}, {.align = Align::Center, .html = true});
    addHeading({40, 190, 320}, "WeeklyCard.daily", Looks::CAPTION);
    rewards_ = addRewards({30, 230, 340, 90}, Align::Center);
    days_ = addLabel({20, 330, 360, 28}, {}, {.align = Align::Center, .html = true});
    // gold_ and money_ occupy the same rectangle, and the two buttons and the stamp share the
    // place below. All of them start hidden, because the state of the card is unknown until
    // setData() runs.
    gold_ = addAmount({20, 362, 360, 34}, {.style = Looks::AMOUNT, .align = Align::Center, .hidden = true});
    money_ =
        addLabel({20, 362, 360, 34}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .hidden = true});
    buy_ = addButton({116, 402}, "WeeklyCard.goumai", [this] { purchase(); }, {.hidden = true});
    // The type makes the name unique within the window, for example btn_buyWeeklyCard2 for type 2.
    buy_->setName("btn_buyWeeklyCard" + std::to_string(cardType));
    receive_ = addButton({116, 402}, "Politics.btnAcpRvt", [cardType] { CG_WEEKLY_CARD_REWARD(cardType); },
                         {.hidden = true});
    received_ = addStamp({136, 398}, "playerKilling.hadReceive");
    received_->setVisible(false);
  }

  void setData(const WeeklyCardData& card) {
    // Kept for purchase(), which runs on a later tap when the message is gone.
    buyType_ = card.buyType;
    cost_ = card.cost;
    // Both limits arrive as text. The bar needs numbers, while the label shows the text as it was
    // sent: "1500" and "20000" fill the bar to 1500 of 20000 and read 1500/20000. atof() gives 0
    // for text that does not start with a number.
    allowance_->show(std::atof(card.useExpLimit.c_str()), std::atof(card.expLimit.c_str()));
    allowance_->setStateText(card.useExpLimit + "/" + card.expLimit);
    multiplier_->setText(tr("WeeklyCard.huodejingyanbeili", card.expMultiplier));
    rewards_->setItems(card.bonusInfos);
    days_->setText(tr("WeeklyCard.shengyutianshu", card.endTime));

    // An inactive card shows one price and the buy button. An active card shows the receive button
    // when bonusCanReceive is 1, and the stamp for any other value.
    const bool isActive = card.active == 1;
    gold_->show(CapitalType::GOLD, card.cost);
    gold_->setVisible(!isActive && card.buyType != PaidWith::MONEY);
    money_->setText(std::to_string(card.cost) + tr("Zhigou.rmb"));
    money_->setVisible(!isActive && card.buyType == PaidWith::MONEY);
    buy_->setVisible(!isActive);
    receive_->setVisible(isActive && card.bonusCanReceive == 1);
    received_->setVisible(isActive && card.bonusCanReceive != 1);
  }

 private:
  // A gold purchase sends the card type and the cost last shown. Otherwise the server decides
  // first, and the button is locked so that a second tap does not send another request during the
  // payment.
  void purchase() {
    if (buyType_ == PaidWith::GOLD) return buy(this, ConsumeType::WEEKLY_CARD, {cardType_, cost_});
    CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE(cardType_, ManagerVery::platformType());
    ManagerVery::lockWhilePaying(buy_);
  }

  const i32 cardType_;
  // Both are 0 until setData(), but the buy button is hidden until then as well.
  i32 buyType_ = 0, cost_ = 0;
  GProgressBar* allowance_ = nullptr;
  GLabel *multiplier_ = nullptr, *days_ = nullptr, *money_ = nullptr;
  GList* rewards_ = nullptr;
  Amount* gold_ = nullptr;
  GButton *buy_ = nullptr, *receive_ = nullptr;
  Group* received_ = nullptr;
};

class WeeklyCardWindow final : public TextureWindow {
 public:
  WeeklyCardWindow()
      : TextureWindow({.textures = "weeklyCard",
                       .textureID = WindowType::WINDOW_WEEKLY_CARD,
                       .releasesTextures = true}) {}

 private:
  void initialize() override {
    // Must be set first, because the next line dereferences it.
    viewPort = Rect{0, 0, 920, 636};
    addSaleFrame(*this, *viewPort, "weekly_bg", "WeeklyCard.title");
    // Provisional: the second card's type is taken to follow the first one's.
    second_ = put({44, 88}, make<WeeklyCardItem>(this, 2, "DianCangBanDiBan", tr("WeeklyCard.second")));
    // Type 1 stands on the right. Each card is 400 wide, so the left one ends at 444, the gap is
    // 32, and the margins on both sides are 44.
    first_ = put({476, 88}, make<WeeklyCardItem>(this, 1, "LeXiangBanDiBan", tr("WeeklyCard.first")));
    addPanel({44, 568, 832, 48}, Panel::Plate);
    addLabel({56, 568, 808, 48}, "WeeklyCard.shuoming",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    asks(CG_WEEKLY_CARD_PANEL, GC_WEEKLY_CARD_PANEL, &WeeklyCardWindow::fill);
  }
  void fill(const Of<GC_WEEKLY_CARD_PANEL>& panel) {
    first_->setData(panel.lx);
    second_->setData(panel.dc);
  }

  WeeklyCardItem *first_ = nullptr, *second_ = nullptr;
};

const ViewClass<WeeklyCardWindow> weeklyCardWindow{WindowType::WINDOW_WEEKLY_CARD};

}  // namespace

}  // namespace game
