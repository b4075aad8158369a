/*
 * Builds three tab windows about tribes: the progress of an expedition, a trial with a preparation
 * and a running phase, and a diplomacy track that the player advances by purchases. Each asks for
 * its panel and fills its widgets from the reply; the trial window also listens for the message of
 * its running phase. The first two share TribePanelTwo, which stays hidden until activity data
 * arrives. The diplomacy window first takes a city, because its request carries the number read
 * from that city.
 */
#include "game/component/kit.h"
#include "game/module/country/country/activity_panels.h"
#include "game/module/country/tribe/openings.h"
#include "game/net/message/barbarian_trial.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ActivityCGMessage;

// A chieftain, the progress of the fight against him, and the activity.
class TribePanelTwo final : public Group {
 public:
  explicit TribePanelTwo(Parts* view) : Group(view) {
    addIcon({10, 80, 380, 357}, ResourcePath::getHeroHalfImage(30000));
    progress_ = addBar({40, 434, 320, 26});
    score_ = addLabel({20, 466, 360}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    info = put({400, 110}, make<ActivityInfo>(this));
    setVisible(false);
  }

  // A template, because the expedition and the trial send different message types; a type with
  // detail, rank, cityID, cityName and percent fits. It makes the group visible itself, so a
  // caller has to do nothing but fill it.
  template <class Panel>
  void showActivityIntro(const Panel& panel) {
    setVisible(true);
    info->setShowScrollText(true);
    info->showPanelInfo(panel.detail, panel.rank);
    info->showCityInfo(panel.cityID, panel.cityName);
    showPercent(progress_, panel.percent);
  }
  // Separate from showActivityIntro because the trial message carries a country rank that the
  // expedition window does not pass on; there the label stays empty.
  void showScore(const CountryRankInfoData& score) {
    score_->setText(tr("TribeTrial.countryKills", score.amount));
  }

  ActivityInfo* info = nullptr;

 private:
  GProgressBar* progress_ = nullptr;
  GLabel* score_ = nullptr;
};

class TribeWindow final : public TabWindow {
  void initialize() override {
    addLabel({400, 30, 520}, "TribeTrial.expedition", {.style = Looks::HEADLINE, .align = Align::Center});
    auto* panel = put({}, make<TribePanelTwo>(this));
    // The panel pointer is captured by value, so the window needs no member for it. The generic
    // parameter takes the type of the reply.
    asks(CG_SHOW_EXPEDITION_PANEL, GC_SHOW_EXPEDITION_BARBARIAN,
         [panel](const auto& told) { panel->showActivityIntro(told); });
  }
};

class TribeTrialWindow final : public TabWindow {
  void initialize() override {
    level_ =
        addLabel({400, 30, 520}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    // Both phases start hidden, and the first message decides which appears. After that one is
    // visible at a time: showPreparation hides running_, and showTrial hides before_ while
    // showActivityIntro reveals running_.
    before_ = addGroup({}, {.hidden = true});
    before_->addIcon({10, 110, 380, 357}, ResourcePath::getHeroHalfImage(30000));
    before_->addPanel({400, 110, 520, 380}, Panel::Raised);
    before_->addHeading({420, 126, 480}, "countryTask.taskDescription");
    description_ = before_->addText({430, 176, 460, 190}, {}, {.html = true});
    wait_ = before_->addCountdown(
        {420, 376, 480}, ClockType::CLOCK_TRIBE_LEFTTIME,
        {.says = "TribeTrial.readyIn", .hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center});
    before_->addButton({576, 416}, "TribeTrial.start", CG_START_BARBARIAN_TRIALL);
    running_ = put({}, make<TribePanelTwo>(this));
    // The request is answered with the preparation panel. The running trial has its own message,
    // heard separately, so it can replace the preparation while the window is in use.
    asks(CG_SHOW_BARBARIAN_TRIALL_PANEL, GC_SHOW_PRE_BARBARIAN_TRIALL, &TribeTrialWindow::showPreparation);
    hears(GC_SHOW_BARBARIAN_TRIALL, &TribeTrialWindow::showTrial);
  }

  void showPreparation(const Of<GC_SHOW_PRE_BARBARIAN_TRIALL>& trial) {
    Log::log(this, "GC_SHOW_PRE_BARBARIAN_TRIALL", trial.lvl, trial.triallDesc, trial.CD);
    running_->setVisible(false);
    before_->setVisible(true);
    level_->setText(tr("TribeTrial.level", trial.lvl));
    description_->setText(trial.triallDesc);
    wait_->start(trial.CD);
  }

  void showTrial(const Of<GC_SHOW_BARBARIAN_TRIALL>& trial) {
    Log::log(this, "GC_SHOW_BARBARIAN_TRIALL", trial.lvl, trial.cityID, trial.cityName, trial.percent);
    before_->setVisible(false);
    level_->setText(tr("TribeTrial.level", trial.lvl));
    running_->showActivityIntro(trial);
    running_->showScore(trial.countryRank);
  }

  GLabel *level_ = nullptr, *description_ = nullptr;
  Group* before_ = nullptr;
  Countdown* wait_ = nullptr;
  TribePanelTwo* running_ = nullptr;
};

// Wins over another country's tribe in several steps.
class TribeForeignWindow final : public TabWindow {
  // The cooldown is started with a limit of 3600 + 1 = 3601, so a wait of exactly 3600 still lies
  // below the limit.
  static constexpr i32 LONGEST_COOLDOWN = 3600;

  void initialize() override {
    addIcon({10, 10, 400, 490}, ResourcePath::getInvestImage(1001));
    addPanel({420, 10, 510, 490}, Panel::Raised);
    addTitle({440, 20, 470, 44}, "TribeTrial.taskShouMaiTitle");
    description_ = addText({446, 80, 458, 110}, {}, {.style = Looks::SMALL, .html = true});
    byIntelligence_ = addPair({446, 206}, "TribeTrial.qingBao");
    bySilver_ = addPair({446, 244}, "TribeTrial.mountGo");
    progress_ = addBar({446, 300, 458, 28});
    // This group and starting_ occupy the same place at {446, 396}. Both are hidden until fill
    // shows one of them, so they never overlap on screen.
    buying_ = addGroup({446, 396}, {.hidden = true});
    cost_ = buying_->addAmount({60, 12, 160});
    purchase_ = buying_->put(
        {250, 0}, make<PaidCooldown>(
                      CooldownLook{"TribeTrial.shouMai", "TribeTrial.restShou", true}, [this] { purchase(); },
                      [this] {
                        // purchase_ is read when the player taps, after the assignment around this
                        // lambda has finished. The tribe and the currency of the latest fill go
                        // along as parameters.
                        buy(purchase_->whileLocked(), ConsumeType::TRIBE_REFRESH_CD, {tribe_, mountNumType_});
                      }));
    starting_ = addGroup({446, 396}, {.hidden = true});
    starts_ = starting_->addPair({0, 14}, "TribeTrial.beginGoNum");
    starting_->addButton({250, 0}, "TribeTrial.GotoMan", [this] { CG_START_BARBARIAN_DIPLOMACY(tribe_); });
    // The number is read from the text in city.intro. The panel request, the purchase and the
    // start of the diplomacy all send tribe_, so it has to be set before any of them is useful.
    takes(DIPLOMACY_WITH_TRIBE, [this](const CityData& city) { tribe_ = Value(city.intro).toInt(); });
    asks([this] { CG_SHOW_DIPLOMACY_PANEL(tribe_); }, GC_SHOW_DIPLOMACY_PANEL, &TribeForeignWindow::fill);
  }

  // Intelligence comes first: with a roleBaseInfo of 3 the purchase uses INTELLIGENCE, and with 0
  // it uses SILVER.
  static i32 currency() {
    return player().roleBaseInfo > 0 ? CapitalType::INTELLIGENCE : CapitalType::SILVER;
  }

  void fill(const Of<GC_SHOW_DIPLOMACY_PANEL>& talks) {
    byIntelligence_->setText(tr("TribeTrial.getExp", talks.infoPurchaseExp2Player));
    bySilver_->setText(tr("TribeTrial.getExp", talks.mountPurchaseExp2Player));
    description_->setText(talks.desc);
    showPercent(progress_, talks.percent);
    starts_->setText(outOf(talks.curCallBarbarianNpcTimes, talks.callBarbarianNpcTimes));
    // The currency is kept for the cooldown purchase and decides what cost_ shows. With 7
    // intelligence it shows those 7; with none it shows the silver price from the message.
    mountNumType_ = currency();
    cost_->show(mountNumType_,
                mountNumType_ == CapitalType::INTELLIGENCE ? player().roleBaseInfo : talks.mountPurchaseCost);
    purchase_->start(ClockType::CLOCK_TRIBEFOREIGN_LEFTTIME, talks.cd, LONGEST_COOLDOWN + 1);
    // Exactly 100 percent swaps the purchase for the start button. At 99 the player can still buy,
    // and a later message with a lower value swaps them back.
    starting_->setVisible(talks.percent == 100);
    buying_->setVisible(talks.percent != 100);
  }

  // Asks for the currency again at the tap, as the player's stock may have changed since the last
  // fill. The button then stays locked until the next GC_SHOW_DIPLOMACY_PANEL, which also refills
  // the window, so a second tap cannot send a second purchase meanwhile.
  void purchase() {
    CG_DIPLOMACY_PURCHASE(tribe_, currency());
    lockUntil(GC_SHOW_DIPLOMACY_PANEL, {purchase_->action});
  }

  GLabel* description_ = nullptr;
  SimpleLabel *byIntelligence_ = nullptr, *bySilver_ = nullptr, *starts_ = nullptr;
  GProgressBar* progress_ = nullptr;
  Group *buying_ = nullptr, *starting_ = nullptr;
  Amount* cost_ = nullptr;
  PaidCooldown* purchase_ = nullptr;
  i32 tribe_ = 0;  // the country that it follows
  i32 mountNumType_ = CapitalType::SILVER;
};

const ViewClass<TribeWindow> tribeWindow{WindowType::WINDOW_WAR};
const ViewClass<TribeTrialWindow> tribeTrialWindow{WindowType::WINDOW_TRIBE_TRIAL};
const TabGroup tribeTrialGroup{
    WindowType::GROUP_TRIBE_TRIAL, {WindowType::WINDOW_TRIBE_TRIAL}, {.texture = "country"}};
const ViewClass<TribeForeignWindow> tribeForeignWindow{WindowType::WINDOW_RIBE_FOREIGN};
const TabGroup tribeForeignGroup{
    WindowType::GROUP_TRIBE_FOREIGN, {WindowType::WINDOW_RIBE_FOREIGN}, {.texture = "country"}};

}  // namespace
}  // namespace game
