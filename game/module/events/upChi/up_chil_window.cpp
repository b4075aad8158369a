/*
 * Shows a draw pool and its results, and in a second window the rewards the pool holds. The panel
 * message opens the main window and fill() keeps a copy, whose intentionId goes into each later
 * draw or claim request. A draw reply replaces the cauldron with result cells, and the landed
 * signal of their list then starts the light effect if the draw deserves it. The two windows share
 * the reward list through player().upRewardList, which fill() writes and the reward list reads
 * when it opens.
 */
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/milestone_bar.h"
#include "game/component/s_table_list.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/intention_gold.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace IntentionGCMessage;

constexpr float RESULT = 88;

// One result of a draw. Featured rewards are highlighted.
struct UpRewardItem final : Group {
  explicit UpRewardItem(const CurrencyUpDrawRewardInfoMsgData& result) {
    put({}, make<PrizeFace>(RESULT, RESULT))->show(rewardOf(result));
    // The light reaches 8 beyond the cell on each side, 104 across for a cell of 88, and takes no
    // touches from the prize below it.
    if (result.isUp > 0)
      addImage({-8, -8, RESULT + 16, RESULT + 16}, "prize_light",
               {.grid = Rect{30, 30, 40, 40}, .touchable = false});
  }
};

// A lottery pool with featured rewards. The number of draws also earns five extra rewards.
class UpChilWindow final : public TextureWindow {
 public:
  UpChilWindow()
      : TextureWindow(
            {.textures = "upChi", .textureID = WindowType::WINDOW_UPCHI, .releasesTextures = true}) {}

  void fill(const Of<GC_CURRENCY_UP_PANEL>& panel) {
    panel_ = panel;
    // UpRewardListPanel::onOpen unboxes this again, so the boxed list type must stay the one it
    // asks for.
    player().upRewardList = Value::box(panel.upItemInfos);
    title_->setText(panel.actTitle);
    countActivity(*left_, panel.countDown);
    onePrice_->show(CapitalType::GOLD, panel.onceGold);
    tenPrice_->show(CapitalType::GOLD, panel.tenGold);
    guarantee_->setText(panel.desc);

    const auto& steps = panel.accumulateRewardInfos;
    // At most five steps are shown, and fewer if the message holds fewer.
    const std::size_t shown = std::min<std::size_t>(steps.size(), 5);
    double share = 0;
    List<Milestone> boxes;
    for (std::size_t i = 0; i < shown; ++i) {
      // Each step adds its own part of one whole step, so percents of 100, 100 and 40 give a share
      // of 2.4. The clamp keeps a bad percent from moving the bar by more than one step or
      // backwards.
      share += std::clamp(steps[i].percent, 0, 100) / 100.;
      // The threshold is the position of the step, not its number of draws, because share counts
      // steps too. The number of draws appears only in the caption.
      boxes.push_back({static_cast<double>(i + 1), claimOf(steps[i].rewardState), steps[i].rewards,
                       tr("Upchi.draws", steps[i].raffleCount), steps[i].rewardId});
    }
    boxes_->show(share, boxes);
  }

 private:
  static constexpr Point RESULTS{540, 296};

  void initialize() override {
    viewPort = Rect{0, 0, 1080, 680};
    addImage({0, 0, 1080, 680}, "upchi_bg");
    cauldron_ = addImage({420, 160}, "upchi_cauldron");
    title_ =
        addLabel({290, 30, 500, 52}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    guarantee_ =
        addLabel({240, 90, 600, 30}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    addClose({1016, 18});
    lights_ = addGroup({RESULTS.x, RESULTS.y});
    lights_->setTouchable(false);
    results_ = put({RESULTS.x, RESULTS.y}, make<STableList>(Point{RESULT, RESULT}, Point{10, 10}));
    results_->landed.add(this, &UpChilWindow::celebrate);

    left_ = addCountdown({760, 420, 290}, ClockType::CLOCK_UPCHI_CD,
                         {.says = "ExpAddTip.shengyushijian", .color = Ink::VALUE, .align = Align::Right},
                         CLOSES);
    addAmount({40, 420, 220})->follow(CapitalType::GOLD);
    onePrice_ = addAmount({330, 414, 190}, {.align = Align::Center});
    addButton({341, 450}, "Upchi.yici", [this] { draw(1); });
    tenPrice_ = addAmount({560, 414, 190}, {.align = Align::Center});
    // The argument is a kind of draw, not a number of draws: 2 belongs to the button under the
    // tenGold price.
    addButton({571, 450}, "Upchi.shici", [this] { draw(2); });
    addPictureButton({960, 120, 76, 76}, "gongshi",
                     [] { WindowManager::showWindow(WindowType::WINDOW_UPCHI_GONGSHI, Shown::OnTop); });
    // The id is the steps[i].rewardId that fill() put into the milestone.
    boxes_ = addMilestones({60, 530, 960}, [this](i32 rewardId) {
      IntentionCGMessage::CG_CURRENCY_UP_ACCUMULATE_REWARD(panel_.intentionId, rewardId);
    });
    hears(GC_CURRENCY_UP_DRAW_RESULT, &UpChilWindow::showResults);
  }
  // Puts the window back to its state before a draw, with the cauldron in view. Clearing
  // celebrates_ keeps a late landed signal from starting the effect again.
  void onClose() override {
    EffectManager::instance().stopEffect("superiorweaponTable_2", "L");
    results_->hide();
    cauldron_->setVisible(true);
    celebrates_ = false;
  }

  void draw(i32 kind) { buy(whileOpen(), ConsumeType::UPCHI_ONE, {panel_.intentionId, kind}); }

  void showResults(const Of<GC_CURRENCY_UP_DRAW_RESULT>& reply) {
    const auto& results = reply.drawRewardInfos;
    // Several results celebrate in any case, a single one only if it is featured. This is set
    // before setItems so that celebrate() judges the new draw and not the previous one.
    celebrates_ = results.size() > 1 || (results.size() == 1 && results.front().isUp > 0);
    // Several results start 20 higher, at y 276 instead of 296.
    results_->setY(RESULTS.y - (results.size() > 1 ? 20 : 0));
    results_->setItems<UpRewardItem>(results);
    cauldron_->setVisible(results.empty());  // hidden while the results take its place
  }
  void celebrate() {
    if (celebrates_)
      EffectManager::instance().playEffect(lights_, 0, 0, "superiorweaponTable_2", "L", {.scale = 2});
  }

  Of<GC_CURRENCY_UP_PANEL> panel_;
  bool celebrates_ = false;
  GLabel *title_ = nullptr, *guarantee_ = nullptr;
  GImage* cauldron_ = nullptr;
  Group* lights_ = nullptr;
  STableList* results_ = nullptr;
  Countdown* left_ = nullptr;
  Amount *onePrice_ = nullptr, *tenPrice_ = nullptr;
  MilestoneBar* boxes_ = nullptr;
};

struct BonusItemMiddle final : SlotCell<CurrencyUpUpItemInfoMsgData> {
  BonusItemMiddle() : SlotCell(91, 91) {}
};

// Lists the pool's rewards, with the featured rewards separate.
class UpRewardListPanel final : public DialogFlat {
 public:
  UpRewardListPanel() : DialogFlat({.title = "Upchi.jiangligongshi", .width = 746, .height = 502}) {}

 private:
  void initialize() override {
    addTitle({103, 60, 540, 40}, "Upchi.upWu");
    featured_ = addList<BonusItemMiddle>(
        {30, 108, 686, 92}, {.kind = ListLayout::Kind::Horizontal, .gap = 8, .selectable = false});
    addTitle({103, 212, 540, 40}, "Upchi.others");
    others_ = addList<BonusItemMiddle>({30, 260, 692, 220},
                                       {.kind = ListLayout::Kind::TiledRows, .gap = 8, .selectable = false});
    for (GList* list : {featured_, others_}) list->editItemLayout().horizontalAlign = Align::Center;
  }
  // Splits the stored pool by isUp, keeping the order within each part. If no list of this type is
  // stored, both lists are set to empty.
  void onOpen() override {
    using Rewards = List<CurrencyUpUpItemInfoMsgData>;
    Rewards featured, others;
    if (const auto* pool = player().upRewardList.as<Rewards>())
      for (const CurrencyUpUpItemInfoMsgData& reward : *pool)
        (reward.isUp != 0 ? featured : others).push_back(reward);
    featured_->setItems(featured);
    others_->setItems(others);
  }
  void onClose() override {
    // The element type does not matter here, since the list passed is empty.
    for (GList* list : {featured_, others_}) list->setItems(List<i32>());
  }

  GList *featured_ = nullptr, *others_ = nullptr;
};

const ViewClass<UpChilWindow> upChilWindow{WindowType::WINDOW_UPCHI, STAYS,
                                           opensOn(GC_CURRENCY_UP_PANEL, &UpChilWindow::fill)};
const ViewClass<UpRewardListPanel> upRewardListPanel{WindowType::WINDOW_UPCHI_GONGSHI};

}  // namespace
}  // namespace game
