/*
 * Shows what a round has earned and lets the player claim it before a countdown ends. Opening
 * starts a provisional countdown, and the server's reply then fills the rows, stores the cost and
 * may restart the countdown. A free claim is sent at once, while one that costs gold goes through
 * a question and a check of the player's gold. If the time runs out or the server reports that
 * there is no bonus, other code is notified through the responder and the dialog closes.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/shop_cell.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/cross/crossWorld/openings.h"
#include "game/net/message/cross.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossCGMessage;

// The rewards of a finished round. The dialog blocks all touches as soon as it opens, but stays invisible
// until the server has replied.
class CrossFetchRewardDialog final : public TextureWindow {
 public:
  CrossFetchRewardDialog() { viewPort = Rect{0, 0, WIDTH, 540}; }

 private:
  // COUNT is the left edge of the column of amounts. Texts beside it are COUNT - EDGE - 10 = 370
  // wide, so they end at 410, ten before the amounts.
  static constexpr float WIDTH = 620, EDGE = 40, COUNT = 420;
  static constexpr i64 PATIENCE = 10'000;
  static constexpr double TIME_TO_CLAIM = 60;  // seconds, when the server sends no time

  void initialize() override {
    addPanel({0, 0, WIDTH, 540}, Panel::Window);
    addTitle({60, 14, WIDTH - 120, 48}, "CrossBattle.rewardDialogTitle");
    addClose({WIDTH - 54, 10})->setName("btn_windowClose_" + std::to_string(windowID));
    addImage({226, 70, 30, 30}, "zm_kuang_time");
    left_ = addCountdown({264, 72, 200}, "CrossFetchRewardDialog", {.redBelow = 10, .style = Looks::AMOUNT},
                         &CrossFetchRewardDialog::expire);

    addPanel({24, 106, WIDTH - 48, 92}, Panel::Raised);
    addHeading({EDGE, 112, WIDTH - 2 * EDGE}, "CrossBattle.rewardTitleLabel");
    country_ =
        addPair({EDGE, 154, COUNT - EDGE - 10}, "CrossBattle.occupiedCountryLabel", {}, {.shrinks = true});
    countryCount_ = addCount(150);

    addPanel({24, 206, WIDTH - 48, 236}, Panel::Raised);
    addHeading({EDGE, 212, WIDTH - 2 * EDGE}, "CrossBattle.privateRewardLabel");
    title_ = addLabel({EDGE, 254, COUNT - EDGE - 10}, {}, {.html = true, .shrinks = true});
    titleCount_ = addCount(250);
    battles_ = addPair({EDGE, 292}, "CrossBattle.vsLabel");
    battleCount_ = addCount(288);
    cities_ = addPair({EDGE, 330}, "CrossBattle.occupiedLabel");
    cityCount_ = addCount(326);
    addDivider({EDGE, 366, WIDTH - 2 * EDGE});
    multiplier_ = addLabel({EDGE, 378, 180}, {}, {.style = Looks::GOOD, .shrinks = true});
    remaining_ = addLabel({230, 380, 180}, {}, {.style = Looks::CAPTION, .shrinks = true});
    total_ = addCount(374);

    price_ = addAmount({80, 470, 130}, {.align = Align::Right});
    claim_ =
        addButton({(WIDTH - 168) / 2, 464}, "CrossBattle.getRewardBtnName", &CrossFetchRewardDialog::claim);

    asks(CG_CROSS_BATTLE_BONUS, GC_CROSS_BATTLE_BONUS, &CrossFetchRewardDialog::fill);
    // The server's word that there is no bonus ends the dialog in the same way as the countdown
    // does.
    hears(GC_NON_CROSS_BATTLE_BONUS, &CrossFetchRewardDialog::expire);
  }

  Amount* addCount(float y) { return addAmount({COUNT, y, 160}, {.style = Looks::AMOUNT}); }
  static void showCount(Amount* amount, i32 count) {
    amount->show(currencyIcon(CapitalType::COUPON), "*" + std::to_string(count));
  }

  void onOpen() override {
    setVisible(false);
    left_->start(TIME_TO_CLAIM);
    // Without a reply within ten seconds the dialog is still invisible and would go on blocking
    // touches, so it closes. Once fill has shown it, this timer does nothing.
    setTimeout(whileOpen(), PATIENCE, [this] {
      if (!visible()) close();
    });
  }

  void fill(const Of<GC_CROSS_BATTLE_BONUS>& reward) {
    setVisible(true);
    country_->setText(reward.cityRate);
    showCount(countryCount_, reward.countryBonusCount);
    title_->setText(reward.title);
    showCount(titleCount_, reward.titleBonusCount);
    battles_->setText(std::to_string(reward.singleCount));
    showCount(battleCount_, reward.singleBonusCount);
    cities_->setText(std::to_string(reward.occupyCount));
    showCount(cityCount_, reward.occupyBonusCount);
    multiplier_->setText(reward.bonusMulti.empty() ? Text()
                                                   : tr("CrossBattle.rewardTimes", reward.bonusMulti));
    remaining_->setText(tr("CrossBattle.rewardsRemained", reward.leftBonusCount));
    showCount(total_, reward.finalBonusCount);
    // claim and pay use this stored cost later. The price is hidden when the claim is free.
    cost_ = reward.consumeGold;
    price_->setVisible(cost_ > 0);
    price_->showCost(CapitalType::GOLD, cost_);
    // With no time in the reply, the countdown begun in onOpen simply goes on: a reply after 2
    // seconds leaves about 58.
    if (reward.bonusLimitTime > 0) left_->start(reward.bonusLimitTime);
  }

  void claim() {
    if (cost_ == 0) {
      // The button is locked before the request goes out, so that a second click cannot send
      // another claim while the first is pending.
      lockUntil(GC_CROSS_BATTLE_BONUS, {claim_});
      return CG_CROSS_BATTLE_BONUS_RECEIVE();
    }
    // Nothing is sent here: the request follows from pay once the player agrees. A negative cost
    // does nothing at all.
    if (cost_ > 0)
      askPlayer(priceQuestion(ConsumeType::CROSS_REWARD, cost_), {whileOpen(), [this] { pay(); }});
  }

  void pay() {
    // The gold is compared after the question, since it can change while the question is open.
    // With a cost of 50, a player with 49 gets the hint and one with exactly 50 can pay.
    if (cost_ > player().gold()) return TipManager::bubble(tr("dialog.dialogGoldNotEnough"));
    CG_CROSS_BATTLE_BONUS_RECEIVE();
  }

  void expire() {
    NResponder::dispatch(CROSS_REWARD_GONE);
    close();
  }

  // Returns to the home map, except when the dialog closes because of a disconnect or a change of screen.
  void onClose() override {
    // The zero delay lets the call that closes the dialog finish first, so a change of screen
    // under way shows up in the comparison. The timer hangs on the login and not on the dialog,
    // which is already closing here.
    setTimeout(whileLoggedIn(), 0, [screen = ScreenManager::currentScreen()] {
      if (screen == ScreenManager::currentScreen())
        ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    });
  }

  Countdown* left_ = nullptr;
  SimpleLabel *country_ = nullptr, *battles_ = nullptr, *cities_ = nullptr;
  GLabel *title_ = nullptr, *multiplier_ = nullptr, *remaining_ = nullptr;
  Amount *countryCount_ = nullptr, *titleCount_ = nullptr, *battleCount_ = nullptr, *cityCount_ = nullptr,
         *total_ = nullptr, *price_ = nullptr;
  i32 cost_ = 0;
  GButton* claim_ = nullptr;
};

const ViewClass<CrossFetchRewardDialog> crossFetchRewardDialog{WindowType::WINDOW_CROSS_REWARD};

}  // namespace
}  // namespace game
