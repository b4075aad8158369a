/*
 * Shows the hall of honour as two views that are never visible together: tasks with their chests,
 * and a shop paid in honour fragments. The task panel message fills the task view, and opening the
 * shop sends a request whose reply fills its list. Rows do not call the window; they dispatch an
 * action that it hears and turns into a request. The chest track is built from the number of
 * chests in the panel, then updated by later stage and claim events without a new panel.
 */
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/module/quests/hallofhonor/honor.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HonorhallCGMessage;
using namespace HonorhallGCMessage;

// Carries the task's id from a row to the window, so the rows need no pointer to it.
constexpr Action<i32> CLAIM_HONOR_TASK{"CLAIM_HONOR_TASK"};

struct HonorMissionItem final : TaskRow<HonorHallTaskInfoData> {
  HonorMissionItem() : TaskRow({.width = 540, .rewards = 1}) {}
  Task describe(const HonorHallTaskInfoData& task) override {
    return {.title = task.taskName,
            .text = task.taskDesc,
            .done = static_cast<double>(task.finishedNum),
            .needed = static_cast<double>(task.taskGoalNum),
            .rewards = task.rewards,
            .state = claimOf(task.rewardState),
            .isGuess = true};
  }
  void claim(const HonorHallTaskInfoData& task) override {
    // Sending is left to the window, which may also have to show a tip.
    NResponder::dispatch(CLAIM_HONOR_TASK, task.taskId);
  }
};

struct ExchangeListRender final : ShopCell<HonorHallCommodityData> {
  ExchangeListRender()
      : ShopCell(ConsumeType::HONOR_HALL_EXCHANGE ? WareLook{.soldOut = "HallOfHonor.owned"}
                                                  : WareLook{.buy = {}, .soldOut = "HallOfHonor.owned"}) {}
  Ware describe(const HonorHallCommodityData& article) override {
    // A unique article has a limit of 1 and counts as bought once owned, so it reads as 1 of 1. An
    // article that is not unique gets a limit of 0.
    Ware ware{.name = article.commodityName,
              .currency = currencyIcon(CapitalType::HONOR_FRAGMENT),
              .price = article.needHonor,
              .limit = article.unique ? 1 : 0,
              .bought = article.have ? 1 : 0};
    // Only the first reward is shown. The check is needed because front on an empty list is
    // undefined.
    if (!article.rewards.empty()) ware.reward = article.rewards.front();
    description->setText(article.description);
    return ware;
  }
  void buy(const HonorHallCommodityData& article) override {
    // The qualifier is needed: inside this method the member buy hides the free function of the
    // same name.
    game::buy(this, ConsumeType::HONOR_HALL_EXCHANGE, {article.commodityId});
  }
  // The initialiser runs after the base constructor, which is why addDescription can already
  // measure the card.
  GLabel* description = addDescription();

  GLabel* addDescription() {
    // The cell grows by 90 below the card to make room for the text, which starts 6 under the
    // card's edge.
    setHeight(card->height() + 90);
    return addLabel({8, card->height() + 6, card->width() - 16}, {},
                    {.style = Looks::HINT, .align = Align::Center});
  }
};

// The chests in a row, each above the points needed, with bars between them.
class ChestTrack final : public Group {
 public:
  using Group::Group;

  void show(const List<HonorHallIntegralBoxData>& boxes, const List<i32>& thresholds) {
    // The children are rebuilt only when the number of chests changes; otherwise the existing ones
    // are updated in place.
    if (boxes.size() != chests_.size()) build(boxes.size());
    for (std::size_t i = 0; i < boxes.size(); ++i) {
      const Chest& chest = chests_[i];
      const Claim state = claimOfChest(boxes[i].state);
      chest.tick->setVisible(state == Claim::Taken);
      // There may be fewer thresholds than chests. A chest without one hides its points, and the
      // list is not read past its end.
      chest.points->setVisible(i < thresholds.size());
      if (i < thresholds.size()) chest.points->show(CapitalType::HONOR_POINT, thresholds[i]);
      // Chest ids count from 1, while the lists count from 0.
      const i32 boxId = static_cast<i32>(i) + 1;
      // Each chest's glow has its own key, such as honor2 for the second, so one can be stopped
      // while the others go on.
      if (state == Claim::Ready)
        EffectCanMulManager::instance().playEffect(chest.glow, 32, 32, GLOW, "L", keyOf(boxId),
                                                   {.loopCount = 0});
      else
        clearEffect(boxId);
    }
  }
  // Stage 2 lights the bar to the second chest, and so on.
  void light(i32 stage) {
    // With four chests, stage 3 lights the first two of the three bars, and stages 0 and 1 light
    // none. A negative stage turns into a huge unsigned number here, which the first test below
    // rejects.
    const auto reached = static_cast<std::size_t>(stage);
    for (std::size_t i = 0; i < fills_.size(); ++i)
      fills_[i]->setVisible(reached <= chests_.size() && i + 2 <= reached);
  }
  // Static, because it finds the effect by key alone and needs no chest pointer.
  static void clearEffect(i32 boxId) { EffectCanMulManager::instance().stopEffect(GLOW, "L", keyOf(boxId)); }

 private:
  static constexpr float WIDTH = 356, CHEST = 64;
  static constexpr char GLOW[] = "fiefProduct";
  static Text keyOf(i32 boxId) { return "honor" + std::to_string(boxId); }

  void build(std::size_t count) {
    constexpr i32 FINEST = 4;
    // The lists hold plain pointers to the children, so they are cleared together with them.
    removeChildren(true);
    chests_.clear();
    fills_.clear();
    // The maximum keeps the division away from zero for an empty list. Four chests give a step of
    // 89: the first centre is at 44.5, the second at 133.5, and the bar between them starts at
    // 44.5 and is 89 wide.
    const float step = WIDTH / std::max<std::size_t>(count, 1);
    // There is one bar fewer than chests. The bars are added first so that the chests lie over
    // their ends.
    for (std::size_t i = 1; i < count; ++i) {
      const Rect bar{step * (static_cast<float>(i) - 0.5f), 30, step, 12};
      addImage(bar, "prigressbg");
      fills_.push_back(addImage(bar, "progress"));
    }
    // The id also numbers the picture, which stops at 4: a fifth chest looks like the fourth. The
    // button captures the id by value because the loop variable is gone by the time it is tapped.
    for (i32 boxId = 1; chests_.size() < count; ++boxId) {
      Group* place = addGroup({step * (static_cast<float>(boxId) - 0.5f) - CHEST / 2, 0});
      Group* glow = place->addGroup({});
      place->addPictureButton({0, 0, CHEST, CHEST},
                              PictureFamily{"medalBox_", "medalBox_1"}[std::min(boxId, FINEST)],
                              [boxId] { CG_HONOR_HALL_INTEGRAL_BOX_SHOW(boxId); });
      chests_.push_back({glow, place->addImage({30, 30, 34, 34}, "tick", {.touchable = false}),
                         place->addAmount({-12, 66, CHEST + 24},
                                          {.style = Looks::SMALL, .align = Align::Center, .icon = 24})});
    }
  }

  struct Chest {
    Group* glow = nullptr;
    GImage* tick = nullptr;
    Amount* points = nullptr;
  };
  List<Chest> chests_;
  List<GImage*> fills_;
};

// Tasks earn honour points, which open chests; the shop behind them takes honour fragments.
class HallOfHonorWindow final : public TabWindow {
 public:
  HallOfHonorWindow() : TabWindow({.textures = "quest", .textureID = WindowType::GROUP_QUEST}) {}

 private:
  void initialize() override {
    // Both views are built at the start, since showFragments writes to each of them whichever is
    // visible.
    addTaskView(taskView_ = addGroup({}));
    addShopView(shopView_ = addGroup({}, {.hidden = true}));
    asks(CG_HONOR_HALL_TASK_PANEL, GC_HONOR_HALL_TASK_PANEL, &HallOfHonorWindow::showTasks);
    hears(GC_HONOR_HALL_SHOP_PANEL, &HallOfHonorWindow::showArticles);
    // Of the three values only the last, the stage, is used; the bars change without a new panel.
    hears(ApplicationCMD::GC_HONOR_REWARD_UPDATE, [this](i32, i32, i32 stage) { chests_->light(stage); });
    // A claimed chest loses its glow at once; its tick waits for the next panel.
    hears(HONOR_CHEST_CLAIMED, [](i32 boxId) { ChestTrack::clearEffect(boxId); });
    hears(CLAIM_HONOR_TASK, &HallOfHonorWindow::claim);
  }
  void addTaskView(Group* view) {
    view->addImage({8, 8, 364, 532}, "missionbg");
    hero_ = view->addIcon({12, 52, 356, 335});
    hero_->setTouchable(false);
    view->addPanel({18, 18, 290, 72}, Panel::Plate);
    points_ = view->addAmount({28, 22, 270}, {.caption = "HallOfHonor.integral"});
    fragments_ = view->addAmount({28, 54, 270}, {.caption = "HallOfHonor.honorFragment"});
    view->addPanel({12, 372, 356, 108}, Panel::Plate);
    full_ = view->addLabel({18, 338, 344, 30}, "HallOfHonor.alreadyFull",
                           {.style = Looks::OVER_SCENE,
                            .color = Ink::WARNING,
                            .align = Align::Center,
                            .hidden = true,
                            .shrinks = true});
    chests_ = view->put({12, 378}, make<ChestTrack>(view));
    view->addButton({96, 482, 188, 52}, "HallOfHonor.honorHall", &HallOfHonorWindow::enterShop);

    view->addPanel({378, 8, 556, 532});
    view->addImage({386, 14, 540, 42}, "exolationtitle");
    heading_ = view->addLabel({446, 16, 420, 38}, {},
                              {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    tasks_ = view->addList<HonorMissionItem>({386, 62, 540, 432}, {.gap = 8, .selectable = false});
    view->addPanel({386, 500, 540, 34}, Panel::Plate);
    view->addLabel({396, 502, 520, 30}, "HallOfHonor.attention",
                   {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    view->addHelp({318, 18}, 84, "HallOfHonor.honorHall", Align::Left);
  }
  void addShopView(Group* view) {
    view->addPanel({8, 8, 926, 532});
    view->addPictureButton({22, 18}, "return", [this] { showShop(false); });
    // Leaving the shop leads back to the tasks, just as the return button does.
    canBeLeft(view, [this] { showShop(false); });
    view->addImage({270, 16, 400, 52}, "title");
    view->addLabel({340, 20, 260, 44}, "HallOfHonor.honorHall",
                   {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    shopFragments_ =
        view->addAmount({380, 88, 360}, {.caption = "HallOfHonor.honorFragment", .align = Align::Right});
    view->addButton({752, 76}, "HallOfHonor.buy", CG_HONOR_HALL_BUY_HONOR_PANEL);
    articles_ = view->addList<ExchangeListRender>(
        {63, 140, 816, 352},
        {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false, .arrows = true});
    view->addLabel({30, 500, 880, 30}, "HallOfHonor.tips2",
                   {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }

  void showTasks(const Of<GC_HONOR_HALL_TASK_PANEL>& panel) {
    // A task panel brings the task view to the front, even if the shop was open.
    showShop(false);
    hero_->setSource(ResourcePath::getHeroHalfImage(panel.honorHallSkinId));
    tasks_->setItems(panel.taskList);
    points_->show(CapitalType::HONOR_POINT, panel.integral);
    showFragments(panel.honorCount);
    heading_->setText(panel.taskType);
    // The chests come before the bars: show may rebuild the track, and light needs the new bars
    // and chest count.
    chests_->show(panel.boxList, panel.integralList);
    chests_->light(panel.integralPro);
    full_->setVisible(panel.integralMax == 1);
  }
  void claim(i32 taskId) {
    CG_HONOR_TASK_REWARD(taskId);
    // The label doubles as the record that the last panel reported full points, so hiding it for
    // another reason would also silence this tip.
    if (full_->visible()) WindowManager::showWindow(WindowType::WINDOW_HALL_OF_TIP, Shown::OnTop);
  }
  void enterShop() {
    // The view switches without waiting for the reply; showArticles fills the list when it comes.
    articles_->reset();
    CG_HONOR_HALL_SHOP_PANEL();
    showShop(true);
  }
  void showArticles(const Of<GC_HONOR_HALL_SHOP_PANEL>& panel) {
    articles_->setItems(panel.commodityList);
    showFragments(panel.honorCount);
  }
  void showFragments(i32 count) {
    // Both views show the same balance, so they are updated together and agree after a switch.
    fragments_->show(CapitalType::HONOR_FRAGMENT, count);
    shopFragments_->show(CapitalType::HONOR_FRAGMENT, count);
  }
  void showShop(bool shown) {
    taskView_->setVisible(!shown);
    shopView_->setVisible(shown);
  }

  Group *taskView_ = nullptr, *shopView_ = nullptr;
  GIcon* hero_ = nullptr;
  Amount *points_ = nullptr, *fragments_ = nullptr, *shopFragments_ = nullptr;
  GLabel *full_ = nullptr, *heading_ = nullptr;
  ChestTrack* chests_ = nullptr;
  GList *tasks_ = nullptr, *articles_ = nullptr;
};

// Ties the window's type to its class, so the window can be opened by that type.
const ViewClass<HallOfHonorWindow> hallOfHonorWindow{WindowType::WINDOW_HALL_OF_HONOR};

}  // namespace
}  // namespace game
