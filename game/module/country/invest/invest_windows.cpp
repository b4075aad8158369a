/*
 * Handles two ways of giving to the country: investing silver in an event, and donating to the
 * funds for a dynasty, with a table of donors and a dialog for the donors' rewards. Each view is
 * filled from server messages, and its buttons send requests without changing the amounts shown.
 * Prices, currencies and cooldowns are kept from the last message for the callbacks that need them
 * later. The funds window and the reward dialog build their tables with the same function.
 */
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/activity.h"
#include "game/net/message/dynasty.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ClockType;
using namespace DynastyCGMessage;

class InvestWindow final : public TabWindow {
  void initialize() override {
    picture_ = addIcon({10, 10, 400, 490});
    addPanel({420, 10, 510, 490}, Panel::Raised);
    name_ = addTitle({440, 20, 470, 44}, {});
    description_ = addText({446, 78, 458, 100}, {}, {.style = Looks::SMALL, .html = true});
    progress_ = addBar({446, 190, 458, 28});
    addLabel({446, 235, 90}, "invest.investTarget", {.style = Looks::CAPTION, .shrinks = true});
    target_ = addAmount({540, 232, 364});
    addLabel({446, 273, 90}, "invest.haveTarget", {.style = Looks::CAPTION, .shrinks = true});
    invested_ = addAmount({540, 270, 364});
    rank_ = addLabel({446, 312, 458}, {}, {.style = Looks::GOOD});
    addDivider({440, 360, 470});
    open_ = addGroup({446, 390}, {.hidden = true});
    cost_ = open_->addAmount({0, 0, 250}, {.caption = "kit.price"});
    experience_ = open_->addLabel({0, 42, 270}, {}, {.style = Looks::CAPTION, .shrinks = true});
    // The first callback invests, the second pays to end the cooldown. The second reads invest_
    // when it is pressed, by which time put has returned and the field is set.
    invest_ = open_->put({286, 0},
                         make<PaidCooldown>(
                             CooldownLook{"invest.btnInvest", "invest.btnResetInvest"}, [this] { invest(); },
                             [this] { buy(invest_->whileLocked(), ConsumeType::INVEST_REFRESH_CD); }));
    // Shares its place with open_. Both begin hidden, because only fill knows whether the event is
    // closed.
    closed_ = addGroup({446, 410}, {.hidden = true});
    // At the end of the wait the window asks again and doesn't switch the groups itself;
    // eventClose in the answer decides which one is shown.
    nextEvent_ = closed_->addCountdown({0, 0, 458}, CLOCK_NEXT_EVENT_PERIOD,
                                       {.says = "invest.nextInvestEvent", .align = Align::Center},
                                       &InvestWindow::askAgain);
    asks(ActivityCGMessage::CG_SHOW_INVESTMENT, GC_SHOW_INVESTMENT, &InvestWindow::fill);
    // The cooldown can change without a new panel, so it has its own message and shares
    // showCooldown with fill.
    hears(GC_UPDATE_INVEST_CD, [this](const auto& told) { showCooldown(told.investCD, told.maxCD); });
  }

  void fill(const Of<GC_SHOW_INVESTMENT>& event) {
    const PictureSource silver = texture(CapitalType::getIcon(CapitalType::SILVER));
    // Both amounts are multiplied by this before they are shown, so an investmentAmount of 25
    // reads 250000. As an i64 it makes the product 64 bits wide.
    constexpr i64 UNIT = 10'000;
    picture_->setSource(ResourcePath::getInvestImage(event.investmentImg));
    name_->setText(event.eventName);
    description_->setText(event.eventDesc);
    // Widened before the multiplication, so a large amount can't overflow. 30 of 120 gives 25, and
    // 2 of 3 gives 66 because the division drops the fraction. A target of zero gives 0 and avoids
    // dividing by it.
    showPercent(progress_,
                event.investmentTarget > 0 ? i64{event.investmentAmount} * 100 / event.investmentTarget : 0);
    target_->show(silver, std::to_string(event.investmentTarget * UNIT));
    invested_->show(silver, std::to_string(event.investmentAmount * UNIT));
    // A rankIndex of -1 means that the player isn't in the ranking; other values go into the text
    // as they are.
    rank_->setText(event.rankIndex == -1 ? tr("invest.currentNoInRank")
                                         : tr("invest.currentRankIndex", event.rankIndex));
    price_ = event.investmentConsume;
    cost_->showCost(CapitalType::SILVER, price_);
    experience_->setText(tr("invest.investExp", event.bonusExp));
    open_->setVisible(!event.eventClose);
    closed_->setVisible(event.eventClose);
    showCooldown(event.investmentCD, event.maxCD);
    nextEvent_->start(event.nextEventPeriod);
  }

  // Passes one second more than the longest cooldown, so a full one of 600 stays below the limit
  // of 601. The sum is made in 64 bits and can't overflow.
  void showCooldown(i32 seconds, i32 longest) {
    invest_->start(CLOCK_INVESTMENT_CD, seconds, i64{longest} + 1);
  }

  // Spares the server a request that the player can't pay for. At a price of 500, 500 silver is
  // enough and 499 brings up the hint.
  void invest() {
    if (player().silver >= price_) return ActivityCGMessage::CG_INVESTMENT();
    TipManager::bubble(tr("invest.investSilverNotEnf"), this, {.size = 25, .bold = true});
  }

  GIcon* picture_ = nullptr;
  GLabel *name_ = nullptr, *description_ = nullptr, *rank_ = nullptr, *experience_ = nullptr;
  GProgressBar* progress_ = nullptr;
  Amount *target_ = nullptr, *invested_ = nullptr, *cost_ = nullptr;
  Group *open_ = nullptr, *closed_ = nullptr;
  PaidCooldown* invest_ = nullptr;
  Countdown* nextEvent_ = nullptr;
  i32 price_ = 0;
};

using Donor = PFRankViewModelData;

// Builds the table of donors for both views, so a change to the columns affects the funds window
// and the reward dialog alike.
Table<Donor>* addDonors(Parts& view, const Rect& at) {
  return view.addTable<Donor>(
      at,
      {{"KillDZ.rankOrder", 2, placeOf(&Donor::index)},
       {"KillDZ.rankName", 3, &Donor::name},
       {"CountryTechnology.jxBtn", 3, [](const Donor& donor) { return donor.value.toString(); }},
       {"KillDZ.rankWhips", 3,
        [](const Donor& donor) {
          // Copies at most the first two bonuses: five give two, one gives one, and none gives an
          // empty list. The signed size keeps both arguments of min the same type.
          return List<BonusInfoData>(
              donor.bonuses.begin(),
              donor.bonuses.begin() + std::min<std::ptrdiff_t>(std::ssize(donor.bonuses), 2));
        }}},
      {.rowHeight = 60, .ownRow = true, .ownCaption = "KillDZ.myRank", .unranked = "KillDZ.noRank"});
}

// The funds for founding a dynasty.
class InvestPrepareWindow final : public TabWindow {
  void initialize() override {
    addIcon({10, 10, 300, 368}, ResourcePath::getInvestImage(1001));
    // Whatever is visible at the press decides the direction: if the funds are shown, the ranks
    // come next, and the other way round.
    toggle_ = addButton({76, 412}, "WangChao.donors", [this] { showRanks(funds_->visible()); },
                        {.style = Looks::SECOND_BUTTON});
    addPanel({320, 10, 610, 490}, Panel::Raised);
    funds_ = addGroup({340, 20});
    name_ = funds_->addTitle({0, 0, 570, 44}, {});
    description_ = funds_->addText({6, 56, 558, 100}, {}, {.style = Looks::SMALL, .html = true});
    // The cards lie at 170 and 274 within the group. Their callbacks copy i, which is gone after
    // the loop, but read currencies_[i] when pressed, since fill sets it later.
    for (std::size_t i = 0; i < rows_.size(); ++i)
      rows_[i] =
          funds_->put({0, 170 + 104.f * i},
                      make<DonationCard>(
                          570, Words("RandomEvent.btnDonate"),
                          [this, i] { CG_DYNASTY_PREPARATORY_FUNDING_DONATION(currencies_[i]); },
                          [this, i] {
                            buy(rows_[i]->whileLocked(), ConsumeType::WANGCHAO_INVERST_CD, {currencies_[i]});
                          }));
    experience_ = funds_->addAmount({6, 390, 558}, {.caption = "WangChao.juanxianTip"});
    left_ = funds_->addCountdown({6, 432, 558}, CLOCK_WANGCHAO_JUNZI,
                                 {.says = "WangChao.fundsEndIn", .style = Looks::WARNING});
    // Added to the window and not to funds_, so it can be shown while that group is hidden.
    ranks_ = addDonors(*this, {330, 20, 590, 470});
    asks([] { CG_DYNASTY_PREPARATORY_FUNDING_PANEL(0); }, GC_DYNASTY_PREPARATORY_FUNDING_PANEL,
         &InvestPrepareWindow::fill);
    hears(GC_DYNASTY_PREPARATORY_FUNDING_RANK, [this](const auto& donors) {
      ranks_->setItems(donors.ranks);
      ranks_->setOwn(donors.self);
    });
  }

  // Also hides the table for the first time, as initialize leaves both it and the funds visible.
  void onOpen() override { showRanks(false); }

  // Asks for the ranks at each showing, because the panel message doesn't bring them. Until the
  // answer comes, the table holds what it had before.
  void showRanks(bool shown) {
    funds_->setVisible(!shown);
    ranks_->setVisible(shown);
    toggle_->setLabel(shown ? tr("WangChao.back") : tr("WangChao.donors"));
    if (shown) CG_DYNASTY_PREPARATORY_FUNDING_RANK();
  }

  void fill(const Of<GC_DYNASTY_PREPARATORY_FUNDING_PANEL>& funds) {
    name_->setText(funds.name);
    description_->setText(funds.desc);
    for (std::size_t i = 0; i < rows_.size(); ++i) {
      // With one resource the second card is hidden and skipped, so nothing is read past the end
      // of the list.
      rows_[i]->setVisible(i < funds.resources.size());
      if (i >= funds.resources.size()) continue;
      const PFResourceInfoModelData& resource = funds.resources[i];
      currencies_[i] = resource.currencyType;
      // The picture, name and clock follow from the position: silver first, wood second. The
      // server's currencyType serves only for the requests. A cdLimit of 60000 gives 60000 / 1000
      // - 1 = 59 for lockedFrom, and resources[0] exists here because i is below the size.
      // Separate clocks let the two cooldowns run side by side.
      rows_[i]->show({.currency = i == 0 ? CapitalType::SILVER : CapitalType::WOOD,
                      .given = resource.currencyValue,
                      .needed = resource.maxValue,
                      .perTime = resource.valuePerTime,
                      .cooldown = resource.countDown,
                      .lockedFrom = funds.resources[0].cdLimit / 1000 - 1,  // the first limit applies to both
                      .name = i == 0 ? tr("WangChao.yinbi") : tr("WangChao.mucai"),
                      .endsWhenFull = false},
                     i == 0 ? CLOCK_WANGCHAO_CD : CLOCK_WANGCHAO_CD2);
    }
    experience_->show(CapitalType::EXP, funds.exp);
    left_->start(funds.countdown);
  }

  GButton* toggle_ = nullptr;
  Group* funds_ = nullptr;
  GLabel *name_ = nullptr, *description_ = nullptr;
  std::array<DonationCard*, 2> rows_{};
  // Currency types from the last panel, in the order of rows_. The donation and the purchase that
  // ends a cooldown both send them.
  std::array<i32, 2> currencies_{};
  Amount* experience_ = nullptr;
  Countdown* left_ = nullptr;
  Table<Donor>* ranks_ = nullptr;
};

class InverstRewardDialig final : public DialogFlat {
 public:
  InverstRewardDialig()
      : DialogFlat({.title = "WangChao.donors", .width = 780, .height = 600, .closesOutside = true}) {}

  void fill(const Of<GC_DYNASTY_PF_RANK_REWARD_PANEL>& donors) {
    ranks_->setItems(donors.ranks);
    ranks_->setOwn(donors.self);
    left_->start(donors.countdown);
    // Only CLAIMABLE enables the button. A claimed reward changes its label, and any other state
    // leaves it disabled under the usual label.
    claim_->setEnabled(donors.state == RewardState::CLAIMABLE);
    claim_->setLabel(donors.state == RewardState::CLAIMED ? tr("MailWindow.Claimed")
                                                          : tr("MailWindow.receiveRewards"));
  }

 private:
  void initialize() override {
    ranks_ = addDonors(*this, {30, 70, 720, 440});
    left_ = addCountdown({44, 536, 400}, CLOCK_INVERST_REWARD, {.says = "WangChao.fundsEndIn"});
    claim_ = addButton({576, 522}, "MailWindow.receiveRewards", CG_DYNASTY_PREPARATORY_FUNDING_GOT_REWARD,
                       {.enabled = false});
    // No handler is given here; the ranks reach fill through the opensOn registration below.
    asks([] { CG_DYNASTY_PREPARATORY_FUNDING_PANEL(1); });
    setIsShowOfClose(true);
  }

  // Empties the table, so the next opening doesn't begin with the former donors or the player's
  // old rank.
  void onClose() override {
    ranks_->setItems({});
    ranks_->clearOwn();
  }

  Table<Donor>* ranks_ = nullptr;
  Countdown* left_ = nullptr;
  GButton* claim_ = nullptr;
};

const ViewClass<InvestWindow> investWindow{WindowType::WINDOW_INVEST};
const ViewClass<InvestPrepareWindow> investPrepareWindow{WindowType::WINDOW_JUNZI_PREPARE};
const ViewClass<InverstRewardDialig> rewardDialog{
    WindowType::WINDOW_JUNZI_REWARD, opensOn(GC_DYNASTY_PF_RANK_REWARD_PANEL, &InverstRewardDialig::fill)};

}  // namespace
}  // namespace game
