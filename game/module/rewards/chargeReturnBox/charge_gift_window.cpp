/*
 * Shows the boxes and red bags that the player holds, and a bar of box counts at which red bags
 * are given. GC_GOLD_BOX_INTENTION opens the window and supplies everything through fill(), while
 * GC_GOLD_BOX_UPDATE changes only the held counts. Both paths end in showHeld(), which hands the
 * two counts to both tiles. A tile only sends the request to open something and does not lower its
 * own count, so new numbers have to arrive in a message.
 */
#include "engine/codec/json.h"
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/constant/others_type.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/intention_gold.h"

namespace game {
namespace {

using IntentionGCMessage::GC_GOLD_BOX_INTENTION;
using IntentionGCMessage::GC_GOLD_BOX_UPDATE;

// The player's boxes or red bags, with a button that opens one.
class GiftItem final : public Group {
 public:
  GiftItem(Parts* view, i8 kind) : Group(view), kind_(kind) {
    addPanel({0, 0, 170, 250}, Panel::Card);
    addImage({20, 10, 130, 130}, kind == GoldBoxKind::BOX ? "gift_box" : "gift_red_bag");
    count_ = addLabel({8, 144, 154, 32}, {}, centredLine(Looks::NAME));
    open_ = addButton({18, 186, 134, 48}, "ChargeBox.open",
                      [kind] { IntentionCGMessage::CG_GOLD_BOX_RANDOM(kind); });
  }

  // Takes both counts and shows the one that matches kind_. With 0 boxes and 2 red bags, the box
  // tile shows 0, yet its button is enabled.
  void getNum(i32 boxes, i32 redBags) {
    count_->setText(kind_ == GoldBoxKind::BOX ? tr("ChargeBox.boxes", boxes)
                                              : tr("ChargeBox.redBags", redBags));
    // Enabled for either count, because it is not certain which count is which.
    open_->setEnabled(boxes > 0 || redBags > 0);
  }

 private:
  const i8 kind_;
  GLabel* count_ = nullptr;
  GButton* open_ = nullptr;
};

// The player earns boxes by recharging or spending gold, and red bags for a certain number of boxes.
class ChargeGiftWindow final : public TabWindow {
 public:
  void fill(const Of<GC_GOLD_BOX_INTENTION>& panel) {
    // The end handler of left_ hides the whole window group, so the countdown is started only with
    // a positive time. Otherwise the clock of an earlier panel must be stopped, or it could run
    // out and hide this one.
    if (panel.leftTime > 0)
      left_->start(panel.leftTime);
    else
      TimerManager::stop(ClockType::CLOCK_CHARGEBOX_left);  // stops without clearing the label
    counted_->setTitle(panel.statType == StatType::RECHARGED ? tr("ChargeBox.curCharge")
                                                             : tr("ChargeBox.curConsume"));
    counted_->setText(std::to_string(panel.currNum));
    if (panel.desc.empty())
      desc_->setText(panel.title);  // either field can contain the description
    else
      desc_->setText(panel.desc);
    showHeld(panel.currBoxNum, panel.currRedBagNum);
    // If the extra field is present, it replaces totalBox in this label only. The bar and its
    // tiers below still use totalBox.
    const Value& allTotalBox = panel.extraInfo["allTotalBox"];
    total_->setText(tr("ChargeBox.boxNum", allTotalBox.isNone() ? panel.totalBox : allTotalBox.toInt()));
    // Each level becomes a tier at its box count. With a totalBox of 12 and levels at 10 and 20,
    // the first tier is Taken and the second is NotYet. No tier is marked Ready, because nothing
    // in this window claims one.
    List<Milestone> tiers;
    for (const BoxLevelData& tier : panel.levels)
      tiers.push_back({.threshold = static_cast<double>(tier.boxCount),
                       .state = panel.totalBox >= tier.boxCount ? Claim::Taken : Claim::NotYet,
                       .rewards = {redBags(tier.redBagCount)}});
    tiers_->show(panel.totalBox, tiers);
  }

 private:
  // Describes red bags as an ordinary reward, so that a tier can hold them. Their icon and name
  // travel as JSON in the third field.
  static BonusInfoData redBags(i32 count) {
    return {Goods::ITEM, count,
            writeJson(Value::table({{"icon", "redBoxSmall"}, {"name", tr("ChargeBox.redBag")}}))};
  }

  void initialize() override {
    addPanel({12, 12, 916, 62}, Panel::Raised);
    counted_ = addPair({30, 29}, "ChargeBox.curCharge");
    addLabel({340, 28, 200, 30}, "rewardWindow.lblTimeLp",
             {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left_ = addCountdown({552, 28, 170, 30}, ClockType::CLOCK_CHARGEBOX_left, {.style = Looks::VALUE},
                         [] { WindowManager::hideWindow(WindowType::GROUP_CHARGE_BOX); });
    addButton({764, 19, 150, 48}, "first.btnLabel",
              [] { WindowManager::setCurrentWindow(OthersType::WINDOW_VERY); });
    addPanel({12, 84, 916, 158});
    tiers_ = addMilestones({40, 104, 870});
    addIcon({0, 276, 260, 244}, ResourcePath::getHeroHalfImage(20032))->setTouchable(false);
    addPanel({256, 256, 312, 250});
    addHeading({268, 264, 288, 32}, "AimsLogin.introduceLabel");
    desc_ = addText({270, 302, 284, 194}, {}, {.style = Looks::SMALL, .html = true});
    // The order of the tiles affects only their places, since each picks its own count by its
    // kind.
    held_ = {put({578, 256}, make<GiftItem>(this, GoldBoxKind::BOX)),
             put({758, 256}, make<GiftItem>(this, GoldBoxKind::RED_BAG))};
    total_ =
        addLabel({428, 512, 496, 28}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    hears(GC_GOLD_BOX_UPDATE,
          [this](const Of<GC_GOLD_BOX_UPDATE>& held) { showHeld(held.currBoxNum, held.currRedBagNum); });
  }

  // Both tiles need both counts, because either count can enable either button.
  void showHeld(i32 boxes, i32 redBags) {
    for (GiftItem* tile : held_) tile->getNum(boxes, redBags);
  }

  SimpleLabel* counted_ = nullptr;
  Countdown* left_ = nullptr;
  MilestoneBar* tiers_ = nullptr;
  GLabel *desc_ = nullptr, *total_ = nullptr;
  // The pointers are null until initialize() has added the tiles, so showHeld() must not run
  // before that.
  std::array<GiftItem*, 2> held_{};
};

const ViewClass<ChargeGiftWindow> chargeGiftWindow{WindowType::CHARGE_BOX,
                                                   opensOn(GC_GOLD_BOX_INTENTION, &ChargeGiftWindow::fill)};
const TabGroup chargeBoxGroup{WindowType::GROUP_CHARGE_BOX, {WindowType::CHARGE_BOX}};

}  // namespace
}  // namespace game
