/*
 * Lets the player choose a reward and exchange tickets for it once or ten times. The panel reply
 * opens the window and fills it, and each successful exchange replaces the reward concerned. Both
 * replies end in showState, which stores the tickets, rebuilds the list and checks the buttons
 * again. The same check runs when the selection changes, so it works from the stored tickets and
 * not from a reply.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/module/shops/superBuy/super_buy_utils.h"
#include "game/net/message/intention_gold.h"

namespace game {
namespace {
using namespace IntentionGCMessage;
using Bargain = ExchangeIntentionBonusInfoData;

struct SuperBuyRender final : ShopCell<Bargain> {
  SuperBuyRender() : ShopCell({.buy = {}}) {}
  GLabel* level =
      addLabel({8, 108, 184, 28}, {},
               {.style = Looks::OVER_SCENE, .color = Ink::WARNING, .align = Align::Center, .shrinks = true});

  // The level warning appears only while the player's level is too low. A limit of 0 stands for a
  // reward that can be bought without limit.
  Ware describe(const Bargain& reward) override {
    level->setVisible(reward.isLimitLevel && player().level < reward.exchangeLevel);
    level->setText(tr("MaterialWindow.needLevel", reward.exchangeLevel));
    return {.reward = rewardOfType(reward.exchangeBonusType, reward.exchangeBonusNo, reward.exchangeBonusName,
                                   reward.exchangeBonusCount, reward.extraInfo),
            .name = reward.exchangeBonusName,
            .currency = texture("ticket"),
            .price = reward.needExchangeTicket,
            .limit = reward.isLimitBuy ? reward.limitBuyCount : 0,
            .bought = reward.hasBoughtCount};
  }
};

// Exchanges the tickets of an activity for rewards.
class SuperBuyWindow final : public TabWindow {
 public:
  // Public because the registration at the end passes it as the handler of the panel reply.
  void fill(const Of<GC_EXCHANGE_PANEL>& panel) {
    rewards_ = panel.bonuses;
    // A new panel may hold other rewards, so the list starts afresh. After an exchange it is not
    // reset, and the player's choice is kept.
    list_->reset();
    // With no time left in the reply, the countdown stays as it is.
    if (panel.leftTime > 0) left_->start(panel.leftTime);
    showState(panel);
  }

 private:
  void initialize() override {
    addPanel({10, 4, 920, 44}, Panel::Plate);
    left_ =
        addCountdown({28, 12, 360}, ClockType::CLOCK_SUPER_BUY_TIMER, {.says = "TemporaryShop.limitTime"});
    statistic_ = addPair({400, 12, 420}, {}, {}, {.align = Align::Right});
    statistic_->setIcon(currencyIcon(CapitalType::GOLD), SimpleLabel::IconSide::Right, 30);
    list_ = addList<SuperBuyRender>({58, 52, 824, 430}, {.kind = ListLayout::Kind::TiledRows, .gap = 6});
    list_->addEventListener(CHANGE, this, &SuperBuyWindow::isCanBuy);
    holdings_ = addAmount({58, 496, 0, 36}, {.caption = "superBuy.slDuihuanquan", .style = Looks::AMOUNT});
    why_ = addLabel({250, 488, 268, 52}, {}, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    once_ = addButton({530, 488}, "superBuy.btnDuihuan1", [this] { exchange(ExchangeOption::ONCE); },
                      {.enabled = false});
    ten_ = addButton({712, 488}, "superBuy.btnDuihuan10", [this] { exchange(ExchangeOption::TEN_TIMES); },
                     {.enabled = false});
    addHelp({878, 4}, 26, "superBuy.helpTitle");
    hears(GC_EXCHANGE_SUCCESS, &SuperBuyWindow::onExchanged);
  }

  void onExchanged(const Of<GC_EXCHANGE_SUCCESS>& result) {
    // The values are assigned by position, so their order must match the fields of Bargain. A
    // change to that message has to be repeated here.
    for (Bargain& reward : rewards_)
      if (reward.exchangeBonusID == result.exchangeBonusID)
        reward = {result.exchangeBonusID,    result.exchangeBonusType, result.exchangeBonusNo,
                  result.exchangeBonusCount, result.exchangeBonusName, result.isLimitBuy,
                  result.limitBuyCount,      result.exchangeLevel,     result.needExchangeTicket,
                  result.isLimitLevel,       result.hasBoughtCount,    result.extraInfo};
    showState(result);
  }
  // Accepts both replies, which share the ticket and statistic fields used here. The caller must
  // have updated rewards_ already.
  void showState(const auto& reply) {
    tickets_ = reply.exchangeTicketCount;
    holdings_->show(texture("ticket"), tickets_);
    statistic_->setTitle(reply.statType == StatType::RECHARGED ? tr("superBuy.slHuodongChongzhi1")
                                                               : tr("superBuy.slHuodongChongzhi2"));
    statistic_->setText(std::to_string(reply.statis));
    // Remembered before setItems and restored after it, so that the player can repeat an exchange
    // without choosing again.
    const int chosen = list_->selectedIndex();
    list_->setItems(rewards_);
    list_->setSelectedIndex(chosen);
    // Called directly because tickets and limits may have changed although the selection is the
    // same.
    isCanBuy();
  }
  void isCanBuy() {
    const Bargain* reward = list_->chosen<Bargain>();
    if (reward) subject_.turnTo(reward->exchangeBonusID, {once_, ten_});
    const i32 level = player().level;
    const bool isForSale = reward && SuperBuyUtils::checkItemCanBuy(*reward, tickets_, level, 1);
    // The first reason that applies is shown: a reward that is both too dear and above the
    // player's level is called too dear. If neither price nor level stands in the way, only the
    // purchase limit remains, hence the last case.
    why_->setText(!reward                                 ? tr("superBuy.choose")
                  : isForSale                             ? Text()
                  : reward->needExchangeTicket > tickets_ ? tr("superBuy.tooDear")
                  : reward->isLimitLevel && level < reward->exchangeLevel
                      ? tr("MaterialWindow.needLevel", reward->exchangeLevel)
                      : tr("kit.soldOut"));
    once_->setEnabled(isForSale);
    // Checked separately, and the text above does not explain it. At a price of 30 with 200
    // tickets, one exchange is possible, but ten need 300, so only this button is disabled.
    ten_->setEnabled(reward && SuperBuyUtils::checkItemCanBuy(*reward, tickets_, level, 10));
  }
  // The reward is looked up at the moment of the click. Without a choice nothing is sent.
  void exchange(i32 kind) {
    if (const Bargain* reward = list_->chosen<Bargain>())
      IntentionCGMessage::CG_EXCHANGE_PRODUCT(kind, reward->exchangeBonusID);
  }

  List<Bargain> rewards_;
  i32 tickets_ = 0;
  Subject subject_;
  Countdown* left_ = nullptr;
  SimpleLabel* statistic_ = nullptr;
  GList* list_ = nullptr;
  Amount* holdings_ = nullptr;
  GLabel* why_ = nullptr;  // the reason why the buttons are disabled
  GButton *once_ = nullptr, *ten_ = nullptr;
};

// The window sends no request for its contents: the panel reply opens it and is passed to fill.
const ViewClass<SuperBuyWindow> superBuyWindow{
    WindowType::WINDOW_SUPER_BUY, opensOn(GC_EXCHANGE_PANEL, &SuperBuyWindow::fill, {.when = answersEntry})};
const TabGroup superBuyGroup{
    WindowType::GROUP_SUPER_BUY, {WindowType::WINDOW_SUPER_BUY}, {.texture = "superBuy"}};

}  // namespace

}  // namespace game
