// The mount tree event: the player waters the tree and picks the mounts that have grown.
#include "engine/core/random.h"
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// The tree's crown is divided into cells. The server sends the number of fruits for each cell.
class MountTree final : public Group {
 public:
  // Creates the cells tier by tier and from left to right, which gives 2 + 3 + 4 + 4 = 13. A
  // cell's place in cells_ must match its place in the server's list.
  explicit MountTree(Parts* view) : Group(view) {
    addImage({-12, -20}, "mounttree_tree");
    for (const auto& [cells, x, y] : TIERS)
      for (int i = 0; i < cells; ++i) cells_.push_back(addGroup({x + CELL.x * i, y}));
  }
  // Existing fruits keep their places. When the number falls, the newest fruits are removed.
  void setFruits(const List<i32>& fruits) {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
      Group& cell = *cells_[i];
      // Cells beyond the end of the list get no fruits, and surplus entries are ignored. Counts
      // are limited to the range from 0 to 60, so 75 becomes 60 and -1 becomes 0.
      const i32 count = i < fruits.size() ? std::clamp(fruits[i], 0, MOST_FRUITS) : 0;
      while (cell.numChildren() > count) cell.removeChild(cell.childAt(cell.numChildren() - 1), true);
      // Adds only the difference: a cell with 4 fruits and a count of 6 gets two more. This relies
      // on a cell having no children other than fruits.
      while (cell.numChildren() < count) {
        // Picks one of the pictures at random. A random value of 0.5 gives 1.5, cut to 1, and so
        // index 2; values from 0 up to but not including 1 give indexes 1 to 3.
        GImage* fruit = cell.addImage(
            {}, PictureFamily{"mounttree_gold", "mounttree_gold1"}[1 + static_cast<i32>(randomUnit() * 3)]);
        fruit->alignPivot();
        fruit->setPosition(static_cast<float>(randomUnit()) * CELL.x,
                           static_cast<float>(randomUnit()) * CELL.y);
      }
    }
  }

 private:
  // Both the distance between neighbouring cells and the area in which fruits are scattered, so
  // the two stay in step.
  static constexpr Point CELL{98, 55};
  static constexpr i32 MOST_FRUITS = 60;  // per cell; more fruits would cover each other
  // The order sets the cell numbers: the tiers begin at indexes 0, 2, 5 and 9. Reordering them
  // would put the server's counts in the wrong places.
  static constexpr struct {
    int cells;
    float x, y;
  } TIERS[] = {{2, 123.9f, 9}, {3, 59.9f, 64}, {4, 25.9f, 118.95f}, {4, 10.9f, 173.95f}};
  List<Group*> cells_;
};

struct MountTreeRewardItem final : RowOf<RewardBriefData> {
  MountTreeRewardItem() { setSize(126, 98); }
  ItemIcon* icon = addItem({24, 0, 78, 78});
  GLabel* name =
      addLabel({0, 76, 126, 24}, {},
               {.style = Looks::SMALL, .color = Ink::TITLE, .align = Align::Center, .shrinks = true});

  void fill(const RewardBriefData& reward) override {
    // For a material, iconId is a number that leads to the icon of a currency. For other types it
    // identifies an item picture.
    icon->setSource(
        reward.rewardType == PrizeType::TYPE_MATERIAL
            ? PictureSource(StyleManager::getTexture(CapitalType::getIcon(Value(reward.iconId).toInt())))
            : ResourcePath::getItemImage(reward.iconId));
    icon->setCount(reward.value);
    name->setText(reward.extraInfo["name"].toText());
  }
};

// One option to water the tree. It keeps the position at which the server first listed it, because the
// purchase request identifies it by position.
class ClickItem final : public Group {
 public:
  static constexpr float WIDTH = 168;

  ClickItem(Parts* view, i32 position, i32 kind, std::function<void()> onTap)
      : Group(view), position(position) {
    // Lies in the same place as price_. show() makes at most one visible: the free count if it is
    // above 0, otherwise the price if it is above 0, otherwise neither.
    free_ = addLabel({0, 0, WIDTH, 28}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    price_ = addAmount({0, 0, WIDTH}, {.align = Align::Center});
    const Text name = chosenText("Tree.water", std::to_string(kind) + "Btn", tr("Tree.waterBtn", kind));
    button_ = addButton({0, 30, WIDTH, 50}, name, std::move(onTap));
  }
  void show(const WaterBriefData& way) {
    setVisible(true);
    // A new panel ends the waiting state, in which enable(false) had locked the button.
    button_->setEnabled(true);
    free_->setVisible(way.freeCount > 0);
    free_->setText(tr("Tree.freeWaterDesc", way.freeCount));
    price_->setVisible(way.freeCount <= 0 && way.gold > 0);
    price_->show(CapitalType::GOLD, way.gold);
  }
  // Locks only the button, so the price or free count above it keeps its look.
  void setEnabled(bool enabled) override { button_->setEnabled(enabled); }

  const i32 position;

 private:
  GLabel* free_ = nullptr;
  Amount* price_ = nullptr;
  GButton* button_ = nullptr;
};

// Shows the tree, its level and experience, the ways to water it and the rewards. fill() takes
// everything from the panel message, which also serves as the answer to a watering. While a
// purchase is under way, water() locks all the buttons.
class MountTreeWindow final : public TabWindow {
 public:
  MountTreeWindow()
      : TabWindow(
            {.textures = "mountTree", .textureID = WindowType::GROUP_MOUNTTREE, .releasesTextures = true}) {}

  void fill(const Of<GC_MOUNT_TREE_PANEL>& panel) {
    intentionId_ = panel.intentionId;
    // A panel without remaining time leaves the countdown as it is, and the window stays open.
    if (panel.leftTime > 0) left_->start(panel.leftTime);
    const bool isGrown = panel.treeCurExp >= panel.treeTotalExp;
    level_->setText("Lv" + std::to_string(panel.treeLevel));
    exp_->show(panel.treeCurExp, panel.treeTotalExp);
    if (isGrown) exp_->setStateText("1");
    top_->setVisible(isGrown);
    tree_->setFruits(panel.fruits);
    // Hides all options first, so that those missing from this panel disappear. Their buttons stay
    // in the map and can be shown again.
    for (const auto& [kind, button] : waters_) button->setVisible(false);
    for (i32 position = 0; const WaterBriefData& way : panel.waterBrief) {
      // The reference is to the map's own slot, which is created as null for a new number of
      // waterings. Assigning the button below therefore stores it.
      ClickItem*& button = waters_[way.waterCount];
      // Only the first appearance sets the position. If the list holds 1 and then 10 waterings,
      // their buttons get positions 0 and 1 and keep them.
      if (!button) button = addWater(position, way.waterCount);
      button->show(way);
      ++position;
    }
    pick_->setEnabled(panel.rewardState == RewardStateFrom1::CLAIMABLE);
    List<RewardBriefData> rewards = panel.rewardBriefs;
    // The column has room for three rewards; further ones are cut off.
    if (rewards.size() > SLOTS) rewards.resize(SLOTS);
    rewards_->setItems(rewards);
    // The texts are written once and later panels leave them alone. If both are still empty, the
    // next panel tries again.
    if (activity_->text().empty() && details_->text().empty()) describe(panel);
  }

 private:
  static constexpr std::size_t SLOTS = 3;

  void initialize() override {
    addImage({6, 8}, "mounttree_bg");
    tree_ = put({14, 40}, make<MountTree>(this));
    addPanel({14, 14, 246, 36}, Panel::Plate);
    addImage({20, 18, 28, 28}, "icon_time");
    left_ = addCountdown({58, 19, 190}, ClockType::CLOCK_MOUNT_TREE, {.style = Looks::VALUE},
                         [] { WindowManager::hideWindow(WindowType::GROUP_MOUNTTREE); });
    addPanel({452, 44, 132, 306}, Panel::Plate);
    rewards_ =
        addList<MountTreeRewardItem>({455, 50, 126, 296}, {.fixed = true, .selectable = false, .empty = {}});
    pick_ = addPictureButton({443, 354}, "mounttree_getbtn", [this] { CG_PICK(intentionId_); });
    level_ = addLabel({12, 414, 60}, {}, {.style = Looks::AMOUNT});
    exp_ = addBar({74, 418, 518, 20});
    top_ = addImage({315, 410, 36, 36}, "shop_icon_toplevel", {.touchable = false});

    addPanel({604, 8, 330, 530}, Panel::Raised);
    addHeading({616, 16, 306}, "Tree.activityInfoTitle");
    activity_ = addText({622, 54, 294, 190}, {}, {.style = Looks::SMALL, .html = true});
    addHeading({616, 256, 306}, "Tree.rewardShowTitle");
    details_ = addText({622, 294, 294, 234}, {}, {.style = Looks::SMALL, .html = true});
  }

  void onClose() override { left_->stop(); }

  // Buttons stand 196 apart: position 0 is at x = 12, position 1 at 208. With a width of 168 this
  // leaves a gap of 28.
  ClickItem* addWater(i32 position, i32 kind) {
    return put({12 + 196.f * position, 452},
               make<ClickItem>(this, position, kind, [this, kind] { water(kind); }));
  }
  void water(i32 kind) {
    // Receives the number of waterings, not an amount of gold.
    player().set(player().mountTreeCost, kind);
    // All options are locked until the purchase is settled, so a second tap cannot start another
    // one meanwhile.
    enable(false);
    const auto unlock = [this] { enable(true); };
    // The entry exists because only a button stored in waters_ can lead here. unlock is passed
    // twice: to untilAnswer, for the panel that follows, and to buy itself, so that the buttons do
    // not depend on that panel alone.
    buy(
        this, ConsumeType::MOUNT_TREE_WATER, {waters_.at(kind)->position},
        [this, unlock] { untilAnswer(this, GC_MOUNT_TREE_PANEL, unlock); }, unlock);
  }
  void enable(bool isEnabled) {
    for (const auto& [kind, button] : waters_) button->setEnabled(isEnabled);
  }

  void describe(const Of<GC_MOUNT_TREE_PANEL>& panel) {
    Text levels;
    // Levels are not sent with the texts but counted from 1 in list order, so the third entry is
    // labelled as level 3.
    for (i32 level = 1; const Text& rewards : panel.rewardDetails)
      levels += ColorUtil::addHtmlColor(Ink::BODY, tr("Tree.treeLevelDesc", level++)) + rewards + "\n";
    details_->setText(levels);
    // The longer of the two texts is the description, the shorter one the title.
    activity_->setText(panel.desc.size() < panel.title.size() ? panel.title : panel.desc);
  }

  i32 intentionId_ = 0;
  std::map<i32, ClickItem*> waters_;  // keyed by number of waterings
  MountTree* tree_ = nullptr;
  Countdown* left_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* pick_ = nullptr;
  GLabel *level_ = nullptr, *activity_ = nullptr, *details_ = nullptr;
  GImage* top_ = nullptr;
  GProgressBar* exp_ = nullptr;
};

// The same message opens the window and updates it, so fill() must cope with being called
// repeatedly.
const ViewClass<MountTreeWindow> mountTreeWindow{WindowType::WINDOW_MOUNTTREE,
                                                 opensOn(GC_MOUNT_TREE_PANEL, &MountTreeWindow::fill)};
const TabGroup mounttreeGroup{
    WindowType::GROUP_MOUNTTREE, {WindowType::WINDOW_MOUNTTREE}, {.texture = "mountTree"}};

}  // namespace
}  // namespace game
