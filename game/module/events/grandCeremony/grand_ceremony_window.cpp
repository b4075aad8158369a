/*
 * Runs a prize draw paid for with tickets, and sells the tickets for gold or money. The panel
 * reply fills the cells, the ticket counts and the offers through updateData; a draw result goes
 * to getRewardData, which lets the light wander before it shows the prize. Both end in
 * showTickets, which offers either the draw or the claim, depending on whether a prize is still
 * unclaimed. rewards_ ties the parts together: a reward's position in it is also the index of its
 * cell and of the light. The result of five draws opens a dialog of its own.
 */
#include "engine/core/random.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/shengdianhaoli.h"
#include "game/service/manager_very.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace ShengdianhaoliCGMessage;
using namespace ShengdianhaoliGCMessage;

// Second half of a purchase with money: buyGift sends the request, and this listener passes the
// reply on to the payment. It lives at namespace level, so it is not bound to an open window.
const AlwaysHears leaveToBuy{GC_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE, [](const auto& reply) {
                               ManagerVery::getInstance().pay(reply.canBuy, reply.charge);
                             }};

constexpr i32 SPIN = 11;  // number of cells that the light jumps over
// A large cell is 112 * 1.3 = 145.6 wide, so columns 170 apart leave 24.4 between large cells.
// Small cells, 124 apart, leave 12.
constexpr float SMALL = 112, BIG = 1.3f;
// Four small cells, three large cells, then small cells again.
constexpr Point CELLS[] = {{60, 110},  {184, 110}, {308, 110}, {432, 110}, {52, 238},
                           {222, 238}, {392, 238}, {60, 408},  {184, 408}, {308, 408},
                           {432, 408}, {60, 532},  {184, 532}, {308, 532}, {432, 532}};

struct GrandCeremonyRewardItem final : SlotCell<ShengDianRewardInfoMsgData> {
  GrandCeremonyRewardItem() : SlotCell(SMALL, SMALL) {}
  bool isGone(const ShengDianRewardInfoMsgData& cell) const override { return cell.canBuyCount == 0; }
};

// An offer of tickets for gold or money, with its bonus items.
class TicketOffer final : public Group {
 public:
  TicketOffer(Parts* view, std::function<void()> onBuy) : Group(view) {
    addPanel({0, 0, 200, 190}, Panel::Card);
    addLabel({8, 8, 184, 28}, "grandCeremony.canGet",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    Group* line = addColumn({0, 42, 200}, {.align = Align::Center})
                      ->addRow({.height = 44}, {.gap = 12, .align = Align::Center});
    tickets_ = line->addAmount(NEXT, {.icon = 40});
    extra_ = line->addAmount(NEXT);
    addDivider({20, 90, 160});
    price_ = addAmount({10, 98, 180}, {.caption = "kit.price", .align = Align::Center});
    // Takes the same place as price_, so show must make exactly one of the two visible.
    money_ = addPair({10, 98, 180}, "kit.price", {}, {.align = Align::Center, .color = Ink::AMOUNT});
    buy = addButton({26, 130, 148, 50}, "grandCeremony.buy", std::move(onBuy));
    // The card stays hidden until show gives it an offer.
    setVisible(false);
  }
  void show(const ShengDianBuyTicketInfoMsgData& offer) {
    tickets_->show(texture("giftCouponIcon"), offer.ticketCount);
    extra_->setVisible(!offer.bonusInfos.empty());
    // The card has room for one bonus item, so the first one is shown.
    if (!offer.bonusInfos.empty()) extra_->show(offer.bonusInfos.front());
    const bool isForGold = offer.buyTicketType == PaidWith::GOLD;
    price_->setVisible(isForGold);
    price_->showCost(CapitalType::GOLD, offer.cost);
    money_->setVisible(!isForGold);
    money_->setText(tr("common.rmb") + std::to_string(offer.cost));
    setVisible(true);
  }
  // Public because the window locks this button while a payment is under way.
  GButton* buy = nullptr;

 private:
  Amount *tickets_ = nullptr, *extra_ = nullptr, *price_ = nullptr;
  SimpleLabel* money_ = nullptr;
};

class GrandCeremonyWindow final : public TextureWindow {
 public:
  GrandCeremonyWindow()
      : TextureWindow({.textures = "grandCeremony",
                       .textureID = WindowType::WINDOW_GRAND_CEREMONY,
                       .releasesTextures = true}) {}

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1020, 680};
    addImage({0, 0, 1020, 680}, "ceremony_bg");
    addLabel({60, 34, 480, 56}, "grandCeremony.titleLabel",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    cells_ = addMarkers<GrandCeremonyRewardItem>({}, CELLS);
    // Indices 4 to 6 are the three large cells of CELLS.
    for (int big : {4, 5, 6}) cells_->markerAt(big)->setScale(BIG);
    lights_ = put({}, make<PrizeLights>());
    tip_ = addLabel({60, 560, 484, 70}, "grandCeremony.tipLabel1",
                    {.style = Looks::LARGE, .align = Align::Center});

    held_ = addAmount({760, 34, 130}, {.icon = 36});
    // The ticket amount is hidden while the help is open and comes back when it closes.
    put({896, 30}, make<HelpButton>(173, tr("grandCeremony.titleLabel"), Align::Right,
                                    [this](bool isOpen) { held_->setVisible(!isOpen); }));
    addClose({950, 26});
    left_ = addCountdown({580, 84, 400, 30}, ClockType::CLOCK_SHENGDIAN_ACTIVITY_CD,
                         {.says = tr("rewardWindow.lblTimeLp") + ": {0}", .align = Align::Center}, CLOSES);

    addPanel({576, 124, 408, 228}, Panel::Raised);
    // The costs, the draw buttons and the check box share one group, so that showTickets can hide
    // them together when a prize waits to be claimed.
    start_ = addGroup({576, 124});
    oneCost_ = start_->addAmount({60, 40, 288}, {.align = Align::Center});
    fiveCost_ = start_->addAmount({60, 40, 288}, {.align = Align::Center});
    one_ =
        start_->addButton({114, 86, 180, 56}, "grandCeremony.btnStart", &GrandCeremonyWindow::startHandler);
    fiveDraw_ = start_->addButton({114, 86, 180, 56}, "grandCeremony.fiveChou",
                                  [] { CG_SHENG_DIAN_HAO_LI_DRAW_FIVE(); });
    five_ = start_->addCheck({136, 168}, "Lucky.fivetimes", &GrandCeremonyWindow::checkHandler);
    claim_ = addButton({690, 236, 180, 56}, "grandCeremony.btnGetReward",
                       [] { CG_SHENG_DIAN_HAO_LI_DRAW_REWARD(); }, {.hidden = true});

    // The cards stand at x 576 and 784. The index is captured by value because the callback runs
    // long after the loop has ended.
    for (std::size_t i = 0; i < offers_.size(); ++i)
      offers_[i] = put({576 + 208.f * i, 372}, make<TicketOffer>(this, [this, i] { buyGift(i); }));
    moneyTip_ = addLabel({576, 574, 408, 56}, "grandCeremony.tipLabel3",
                         {.style = Looks::HINT, .align = Align::Center, .hidden = true});
    // The controls for one draw and for five draws lie on top of each other. This first call hides
    // one set, and it needs both sets and the check box to exist already.
    checkHandler();

    asks([] { CG_SHENG_DIAN_HAO_LI_PANEL(); }, GC_SHENG_DIAN_HAO_LI_PANEL, &GrandCeremonyWindow::updateData);
    hears(GC_SHENG_DIAN_HAO_LI_DRAW_RESULT, &GrandCeremonyWindow::getRewardData);
  }
  void onClose() override { lights_->setLightIndex(-1); }

  // rewards_ must be replaced before indexOf searches it, and the cells need their items before
  // the lights are laid over them.
  void updateData(const Of<GC_SHENG_DIAN_HAO_LI_PANEL>& panel) {
    rewards_ = panel.rewardInfos;
    cells_->setItems(rewards_);
    lights_->cover(*cells_);
    tip_->setVisible(std::ssize(rewards_) <= SPIN);  // more cells cover the place of the tip
    showTickets(panel.ticket, panel.costTicket, panel.unclaimedRewardId);
    // Lights the prize again if it was drawn earlier and not yet claimed. Without such a prize the
    // index is -1 and no cell is lit.
    lights_->setLightIndex(indexOf(panel.unclaimedRewardId));
    countActivity(*left_, Value(panel.endTime).toInt());
    const Text fiveCost = panel.extraInfo["fiveCostTicket"].toText();
    fiveCost_->show(fiveCost.empty() ? PictureSource() : ticketIcon(),
                    fiveCost.empty() ? Text() : costText(fiveCost));
    // A panel without offers leaves the earlier offers, their cards and the money tip unchanged.
    if (panel.buyTicketInfos.empty()) return;
    sold_ = panel.buyTicketInfos;
    for (std::size_t i = 0; i < std::min(offers_.size(), sold_.size()); ++i) offers_[i]->show(sold_[i]);
    moneyTip_->setVisible(sold_.front().buyTicketType != PaidWith::GOLD);
  }

  // Moves the light at random and stops it on the drawn prize.
  void getRewardData(const Of<GC_SHENG_DIAN_HAO_LI_DRAW_RESULT>& result) {
    if (!result.extraInfo["stopAnimation"].toText().empty()) return;
    // With no cell lit the index is -1, so the walk then starts from cell 0.
    lightIndex_ = std::max(lights_->lightIndex(), 0);
    // Picks the next cell to light: a random step forward, then on past cells that are used up.
    // From 7, a step of 2 gives 9; if cell 9 is gone, the light goes to 10. From 8, a step of 5
    // gives 13 or more, past the 11 cells of the walk, so the light goes out for one step and
    // starts again from 0.
    auto next = [this] {
      lightIndex_ += randomBelow(11);
      while (lightIndex_ < std::ssize(rewards_) && rewards_[lightIndex_].canBuyCount == 0) ++lightIndex_;
      if (lightIndex_ < SPIN) return lightIndex_;
      lightIndex_ = 0;
      return -1;
    };
    // The result is captured by value because this callback runs when the walk is over, after the
    // handler has returned.
    lights_->wander({.seconds = 1.2, .step = 0, .next = next}, [this, result] {
      // Replaced after the walk, since next reads the old list until then, and before indexOf,
      // which has to search the new one.
      rewards_ = result.rewardInfos;
      if (const i32 won = indexOf(result.unclaimedRewardId); won >= 0) {
        lights_->setLightIndex(won);
        lights_->flash();
      }
      // Left until the light has stopped; otherwise the claim button would give the prize away
      // during the walk.
      showTickets(result.ticket, result.costTicket, result.unclaimedRewardId);
    });
  }

  i32 indexOf(i32 rewardId) const {
    // Reward id 0 means that nothing is waiting to be claimed.
    if (rewardId == 0) return -1;
    const auto found = std::ranges::find(rewards_, rewardId, &ShengDianRewardInfoMsgData::rewardId);
    return found == rewards_.end() ? -1 : static_cast<i32>(found - rewards_.begin());
  }
  PictureSource ticketIcon() { return texture("giftCouponIcon"); }
  static Text costText(const Text& tickets) { return tr("grandCeremony.costTickLab") + " " + tickets; }

  void showTickets(i32 tickets, i32 cost, i32 unclaimedRewardId) {
    tickets_ = tickets;
    costTicket_ = cost;
    held_->show(ticketIcon(), tickets);
    oneCost_->show(ticketIcon(), costText(std::to_string(cost)));
    start_->setVisible(unclaimedRewardId == 0);
    claim_->setVisible(unclaimedRewardId != 0);
  }
  void checkHandler() {
    const bool isFive = five_->isSelected();
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{fiveDraw_, fiveCost_})
      part->setVisible(isFive);
    oneCost_->setVisible(!isFive);
    one_->setVisible(!isFive);
  }
  void startHandler() {
    // Holding exactly the cost is enough: with 5 tickets, a cost of 5 passes and a cost of 6 shows
    // the message.
    if (costTicket_ > tickets_) return TipManager::bubble(tr("grandCeremony.ticketInsufficient"));
    CG_SHENG_DIAN_HAO_LI_DRAW();
  }
  void buyGift(std::size_t i) {
    // There are two cards, but the server may have sent fewer offers.
    if (i >= sold_.size()) return;
    const ShengDianBuyTicketInfoMsgData& offer = sold_[i];
    // Gold is spent directly through buy. An offer for money first asks the server, and leaveToBuy
    // handles the reply.
    if (offer.buyTicketType == PaidWith::GOLD)
      return buy(whileOpen(), ConsumeType::GRAND_CEREMONY_BUY_TICKET, {offer.buyType, offer.cost});
    CG_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE(offer.buyType, ManagerVery::platformType());
    ManagerVery::lockWhilePaying(offers_[i]->buy);
  }

  List<ShengDianRewardInfoMsgData> rewards_;
  List<ShengDianBuyTicketInfoMsgData> sold_;
  // lightIndex_ keeps the place of the wandering light from one call of next to the following one.
  i32 tickets_ = 0, costTicket_ = 0, lightIndex_ = 0;
  Markers* cells_ = nullptr;
  PrizeLights* lights_ = nullptr;
  Amount *held_ = nullptr, *oneCost_ = nullptr, *fiveCost_ = nullptr;
  Countdown* left_ = nullptr;
  Group* start_ = nullptr;
  GButton *one_ = nullptr, *fiveDraw_ = nullptr, *claim_ = nullptr;
  GCheck* five_ = nullptr;
  std::array<TicketOffer*, 2> offers_{};
  GLabel *tip_ = nullptr, *moneyTip_ = nullptr;
};

// The rewards of five draws.
class GrandCeremonyBonusInfoDialog final : public RewardsDialog {
 public:
  GrandCeremonyBonusInfoDialog() : RewardsDialog("Lucky.bonus", 700, 320) {}
  void fill(const Of<GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT>& won) { showRewards(won.fiveRewards); }
};

const ViewClass<GrandCeremonyWindow> grandCeremonyWindow{WindowType::WINDOW_GRAND_CEREMONY};
const ViewClass<GrandCeremonyBonusInfoDialog> grandCeremonyBonusInfoDialog{
    WindowType::DIALOG_GRAND_CEREMONY_BONUSINFO,
    opensOn(GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT, &GrandCeremonyBonusInfoDialog::fill,
            {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
