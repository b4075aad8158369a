/*
 * Shows the country's missions as a menu beside the details of one of them: cities, goal, rewards
 * and claim button. The first request is for mission 0, and the reply itself names the mission it
 * describes; fill() redraws the window from it and marks that mission in the menu. Choosing
 * another mission requests its panel, since the menu entries carry no details. isFilling_
 * separates the player's choice from the selection that fill() makes.
 */
#include "game/component/kit.h"
#include "game/net/message/worldmission.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {

using namespace WorldmissionCGMessage;
using namespace WorldmissionGCMessage;
using namespace WorldMissionState;

struct WorldTaskItem final : RowOf<WmMenuMsgModelData> {
  WorldTaskItem() { addFrame(236, 68); }
  GLabel* name = addLabel({14, 16, 172, 36}, {}, {.style = Looks::NAME, .shrinks = true});
  GImage* tick = addImage({190, 16, 36, 36}, "tick");
  GImage* lock = addImage({190, 16, 36, 36}, "worldTask_lock");
  GImage* redPoint = addRedPoint({198, 23});

  void fill(const WmMenuMsgModelData& mission) override {
    name->setText(mission.name);
    // The states exclude each other, so tick, lock and red point can share one place in the row.
    tick->setVisible(mission.state == CLAIMED);
    lock->setVisible(mission.state == LOCKED);
    redPoint->setVisible(mission.state == CLAIMABLE);
  }
};

// A city to be taken; a tap shows it on the map.
struct WorldTaskCityItem final : RowOf<WmGoalCityMsgModelData> {
  static constexpr float WIDTH = 210;
  WorldTaskCityItem() { setSize(WIDTH, 200); }
  GButton* picture =
      addPictureButton({5, 0, 200, 160}, "worldTask_city", [this] { withItem(&WorldTaskCityItem::go); });
  GImage* plate = addPanel({25, 162, 160, 34}, Panel::Plate);
  GLabel* name =
      addLabel({30, 163, 150, 32}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  Group* held = addStamp({41, 92}, "WorldTask.held");

  void fill(const WmGoalCityMsgModelData& city) override {
    name->setText(city.name);
    held->setVisible(city.state != GoalCityState::NOT_HELD);
    // The stamp lies over the picture. Being untouchable, it lets taps through to the button that
    // leads to the map.
    held->setTouchable(false);
  }
  void go(const WmGoalCityMsgModelData& city) { JumpManager::jump(JumpManager::CITY, city.cityId); }
};

// Missions of the whole country: cities to be taken, for a reward to everybody.
class WorldTaskWindow final : public DialogFlat {
 public:
  WorldTaskWindow()
      : DialogFlat({.title = "WorldTask.worldTskLb",
                    .width = 952,
                    .height = 560,
                    .textures = "worldTask",
                    .textureID = WindowType::WINDOW_WORLD_TASK,
                    .releasesTextures = true}) {}

 private:
  static constexpr Rect CITIES{284, 108, 640, 200};

  void initialize() override {
    addPanel({14, 58, 252, 488});
    missions_ = addList<WorldTaskItem>({22, 66, 236, 472}, {.gap = 4});
    missions_->addEventListener(CHANGE, this, &WorldTaskWindow::askForChosen);
    addIcon({272, 58, 666, 260}, ResourcePath::getBackgrounds("worldTask_bg"));
    title_ = addTitle({395, 64, 420, 40}, {});
    cities_ = addList<WorldTaskCityItem>(CITIES, {.kind = ListLayout::Kind::Horizontal, .selectable = false});
    // Three cities of 210 take 630 of the 640 available, not counting gaps. Fewer are centred
    // instead of standing at the left edge.
    cities_->editItemLayout().horizontalAlign = Align::Center;
    addPanel({272, 324, 666, 222});
    goal_ = addLabel({288, 334, 634, 30}, {}, {.html = true, .shrinks = true});
    addDivider({282, 372, 646});
    description_ = addLabel({288, 382, 634, 28}, {}, {.style = Looks::CAPTION, .shrinks = true});
    rewards_ = addRewards({288, 418, 450, 84});
    claim_ = addButton({756, 434}, "MailWindow.receiveRewards", &WorldTaskWindow::claim);
    addLabel({288, 510, 634, 28}, "WorldTask.tipDesc", {.style = Looks::HINT, .shrinks = true});
    addHelp({888, 62}, 96, "WorldTask.worldTskLb");
    asks([] { CG_WORLD_MISSION_PANEL(0); }, GC_WORLD_MISSION_PANEL, &WorldTaskWindow::fill);
  }
  void fill(const Of<GC_WORLD_MISSION_PANEL>& panel) {
    title_->setText(panel.name);
    auto shown = std::ranges::find(panel.menu, panel.missionId, &WmMenuMsgModelData::id);
    // Changing the items or the selection can raise CHANGE. Without the flag askForChosen() would
    // send a request whose reply calls fill() again, and so on without end.
    isFilling_ = true;
    missions_->setItems(panel.menu);
    // The iterator difference is the row: with the ids 11, 12, 13 and missionId 12 it is 1. A
    // mission that is not in the menu selects nothing.
    missions_->setSelectedIndex(shown == panel.menu.end() ? -1
                                                          : static_cast<int>(shown - panel.menu.begin()));
    isFilling_ = false;
    // The label reads HTML, which the colour of the caption needs. Markup inside rewardDesc takes
    // effect too.
    goal_->setText(ColorUtil::addHtmlColor(Ink::TITLE, tr("WorldTask.aimDesc")) + ": " + panel.rewardDesc);
    description_->setText(panel.desc);
    rewards_->setItems(panel.rewards);
    cities_->setItems(panel.citys);
    claim_->setLabel(panel.state == CLAIMED ? tr("MailWindow.Claimed") : tr("MailWindow.receiveRewards"));
    // Only CLAIMABLE enables the button. The range test relies on LOCKED being the lowest and
    // CLAIMED the highest state; a value outside leaves the button as it was.
    if (panel.state >= LOCKED && panel.state <= CLAIMED) claim_->setEnabled(panel.state == CLAIMABLE);
  }
  void askForChosen() {
    // The pointer is null when no row is selected, for instance after fill() has set the index to
    // -1.
    const auto* mission = missions_->chosen<WmMenuMsgModelData>();
    if (mission && !isFilling_) CG_WORLD_MISSION_PANEL(mission->id);
  }
  void claim() {
    // The panel is not stored, so the id comes from the selected menu row. Without a selection
    // nothing is sent.
    if (const auto* mission = missions_->chosen<WmMenuMsgModelData>()) CG_WORLD_MISSION_REWARD(mission->id);
  }

  GList *missions_ = nullptr, *cities_ = nullptr, *rewards_ = nullptr;
  GLabel *title_ = nullptr, *goal_ = nullptr, *description_ = nullptr;
  GButton* claim_ = nullptr;
  bool isFilling_ = false;
};

const ViewClass<WorldTaskWindow> worldTaskWindow{WindowType::WINDOW_WORLD_TASK};

}  // namespace
}  // namespace game
