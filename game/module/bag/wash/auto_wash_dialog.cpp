/*
 * Orders 10, 50 or 100 refinings of one item in a single request and plays the answer back. The
 * pager or an opening argument picks the item, while the tabs and the gold check feed
 * showCounters, which decides whether start may be pressed. Sending sets isAutoWash_ and locks the
 * tutorial stage; the outcome, a missing answer, closing or logout leads to endRun, which undoes
 * both. What a run waits for hangs on run_, so one call cancels it.
 */
#include <numeric>

#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/wash/openings.h"
#include "game/module/bag/wash/wash_views.h"
#include "game/net/message/item.h"
#include "game/service/tutorial_modal.h"

namespace game {
namespace {

// The ways to pay, in the order of their tabs.
struct CostKind {
  Words counter;
  // A pointer to the field, not its value, so showCounters reads the current holding on each call.
  i32 PlayerModelLocator::*held;
  i32 gold;  // for one refining; 0: gold cannot pay it
  bool needsVip = false;
};
// The index of the selected tab looks up a row here and also goes to the server as it is, so the
// rows, the tab labels and the numbers in the request must keep one order.
constexpr CostKind COST_KINDS[] = {
    {"AutoWash.freeNum", &PlayerModelLocator::timeFreeNum, 0},
    {"AutoWash.washItemnum", &PlayerModelLocator::washItemnum, WASH_GOLD[1]},
    {"AutoWash.finalItemnum", &PlayerModelLocator::finalItemnum, WASH_GOLD[2], true}};
constexpr i16 COUNTS[] = {10, 50, 100};
constexpr i32 STEP = 200;
constexpr i64 END_SHOWS = 1500, LONGEST_WAIT = 10'000;
constexpr Point ICON_MIDDLE{410, 124};

// Many refinings in one request. The server does them at once; the dialog plays them back one by one.
class AutoWashDialog final : public DialogFlat {
 public:
  AutoWashDialog()
      : DialogFlat({.title = "AutoWash.autoBtn",
                    .width = 820,
                    .height = 640,
                    .textures = "general",
                    .textureID = 1100,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    icon_ = addItem({362, 76, 96, 96});
    pager_ = addPager({250, 101, 320}, &AutoWashDialog::turnTo);
    name_ = addLabel({110, 178, 600}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    attributes_ = put({130, 216}, make<WashAttributes>(560.f));
    mask_ = addGroup({110, 210}, {.hidden = true});
    mask_->addImage({0, 0, 600, 172}, "autoWash_mask");
    played_ = mask_->addLabel({20, 36, 560}, {}, {.style = Looks::TITLE, .align = Align::Center});
    outcome_ =
        mask_->addLabel({20, 96, 560}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    costKinds_ = addTabs({130, 392, 184, 44},
                         {"EquipmentWindow.btnLabelFreeWash", "EquipmentWindow.btnLabelGoldWash",
                          "EquipmentWindow.btnLabelVipWash"},
                         &AutoWashDialog::showCounters);
    counts_ = addTabs({130, 442, 184, 44}, {"AutoWash.times1", "AutoWash.times2", "AutoWash.times3"},
                      &AutoWashDialog::showCounters);
    withGold_ = addCheck({130, 510}, "CapitalType.TYPE_GOLD", &AutoWashDialog::showCounters);
    counter_ = addPair({250, 514, 260}, {}, {}, {.align = Align::Center});
    gold_ = addAmount({250, 512, 260}, {.align = Align::Center});
    start_ = addButton({522, 500}, "AutoWash.startBtn", &AutoWashDialog::start);
    addLabel({40, 566, 740, 54}, "AutoWash.tips",
             {.style = Looks::HINT, .align = Align::Center, .html = true});

    takes(AUTO_WASH_OF_ITEM, &AutoWashDialog::setItem);
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this](CommonItem* item) {
      if (item == item_.get()) showItem();
    });
    hears(ApplicationCMD::GC_WASH_UPDATE, &AutoWashDialog::showCounters);
    hears(ApplicationCMD::GC_AUTO_WASH_RESULT, &AutoWashDialog::playBack);
    hears(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &AutoWashDialog::endRun);
  }

  void onOpen() override {
    List<i32> positions(player().dataShowEquips.size());
    // The pager's ids are plain positions: three pieces give 0, 1, 2, and turnTo uses the id as an
    // index into dataShowEquips.
    std::iota(positions.begin(), positions.end(), 0);
    pager_->setIds(positions, player().selectWashIndex);
    showCounters();
  }
  void onClose() override { endRun(); }

  void turnTo(i32 position) { setItem(player().dataShowEquips.at(position).as<CommonItem>()); }
  // A null item leaves the former one in place, so item_ is never cleared once set. The remembered
  // levels are dropped first, or the arrows would compare two different items.
  void setItem(const Ref<CommonItem>& item) {
    if (!item) return;
    item_ = item;
    attributes_->forget();
    showItem();
  }
  void showItem() {
    if (!item_) return;
    // Updates arriving during a run leave the icon alone; showOutcome calls showItem after the run
    // to bring it up to date.
    if (!isAutoWash_) icon_->show(Goods(*item_));
    showName(name_, *item_);
    attributes_->show(*item_);
    playWashSound();
  }

  const CostKind& costKind() const { return COST_KINDS[costKinds_->selectedIndex()]; }
  i16 num() const { return COUNTS[counts_->selectedIndex()]; }
  // The free kind has a gold price of 0, so a ticked check does not turn it into a gold payment.
  bool paysGold() const { return withGold_->isSelected() && costKind().gold > 0; }

  // One refining's worth is enough to start.
  void showCounters() {
    const CostKind& kind = costKind();
    const i32 held = paysGold() ? player().gold() : player().*kind.held;
    const i32 each = paysGold() ? kind.gold : 1;
    // The VIP right matters only for gold: the third kind can be paid with its own items without
    // it.
    const bool canPay = held >= each && (!paysGold() || !kind.needsVip || functions().vipWash);
    // With 7 items held and 50 refinings chosen, the text sets 7 against 50, yet canPay holds
    // because 7 covers one.
    const Text amounts = outOf(held, each * num());
    counter_->setVisible(!paysGold());
    counter_->setTitle(kind.counter.text());
    counter_->setText(amounts);
    counter_->setContentColor(canPay ? Ink::VALUE : Ink::WARNING);
    gold_->setVisible(paysGold());
    gold_->show(texture(CapitalType::getIcon(CapitalType::GOLD)), amounts);
    gold_->setLacking(!canPay);
    start_->setEnabled(canPay && item_ && !isAutoWash_);
  }

  void start() {
    // Only gold asks for confirmation first; the other ways go straight to send.
    if (!paysGold()) return send();
    askPlayer(tr("AutoWash.aletTip", int{num()}, costKind().gold), {this, &AutoWashDialog::send});
  }

  void send() {
    // The confirmation may be answered after the dialog has closed or another run has begun, so
    // both are tested again.
    if (!isOpen() || isAutoWash_) return;
    ItemCGMessage::CG_AUTO_WASH(item_->bagId, uuidOf(player().washHero), item_->index, num(),
                                costKinds_->selectedIndex(), withGold_->isSelected());
    isAutoWash_ = true;
    start_->setEnabled(false);
    TutorialModal::instance().lockStage();
    // Without an answer the run ends by itself, so the button and the tutorial stage do not stay
    // locked.
    setTimeout(&run_, LONGEST_WAIT, &AutoWashDialog::endRun);
  }

  void playBack(const Of<ItemGCMessage::GC_AUTO_WASH_RESULT>& result) {
    // Ends the wait for the answer first; otherwise endRun would cut off a long playback: 100
    // steps of 200 make 20,000, twice LONGEST_WAIT.
    run_.endAll();
    if (result.num <= 0) return endRun();
    result_ = result;
    count_ = 0;
    outcome_->setText({});
    mask_->setVisible(true);
    TimerManager::addClock(ClockType::CLOCK_AUTOWASH_TIME, result.num, STEP)
        ->registCallBack(&run_, &AutoWashDialog::showOutcome, &AutoWashDialog::playNext);
  }

  void playNext() {
    // With num at 50, the ticks show 1 to 50, and one more finds the count complete and shows the
    // outcome.
    if (count_ == result_.num) return showOutcome();
    played_->setText(tr("AutoWash.endTip3", ++count_));
    playWashEffect(this, ICON_MIDDLE);
  }

  void showOutcome() {
    // Both the clock's end and playNext can lead here; dropping earlier waits leaves a single
    // timeout to close the run.
    run_.endAll();
    outcome_->setText(result_.hiddenSkills != 0 ? tr("AutoWash.endTip1") : tr("AutoWash.endTip2"));
    outcome_->setColor(result_.hiddenSkills != 0 ? Ink::GOOD : Ink::VALUE);
    setTimeout(&run_, END_SHOWS, [this] {
      // Must come before showItem, which skips the icon while isAutoWash_ is set.
      endRun();
      showItem();
    });
  }

  // Also called when no run is on, as on closing or logout; the exchange lets unlockStage answer
  // each lockStage just once.
  void endRun() {
    run_.endAll();
    TimerManager::removeClock(ClockType::CLOCK_AUTOWASH_TIME);
    if (std::exchange(isAutoWash_, false)) TutorialModal::instance().unlockStage();
    mask_->setVisible(false);
    showCounters();
  }

  Ref<CommonItem> item_;
  Lifetime run_{*this};  // owns what a run waits for
  bool isAutoWash_ = false;
  Of<ItemGCMessage::GC_AUTO_WASH_RESULT> result_;
  i32 count_ = 0;  // played so far

  ItemIcon* icon_ = nullptr;
  Pager* pager_ = nullptr;
  GLabel *name_ = nullptr, *played_ = nullptr, *outcome_ = nullptr;
  WashAttributes* attributes_ = nullptr;
  Group* mask_ = nullptr;
  Tabs *costKinds_ = nullptr, *counts_ = nullptr;
  GCheck* withGold_ = nullptr;
  SimpleLabel* counter_ = nullptr;
  Amount* gold_ = nullptr;
  GButton* start_ = nullptr;
};

const ViewClass<AutoWashDialog> autoWashDialog{WindowType::WINDOW_AUTO_WASH};

}  // namespace
}  // namespace game
