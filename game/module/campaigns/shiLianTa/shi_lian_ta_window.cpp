/*
 * Shows a tower of numbered stages, five to a page, between a list of floors and a panel on the
 * chosen stage. Clicks send requests, and the view changes when GC_TOWER, GC_TOWER_BARRIER or
 * GC_SWEEP_TOWER_BARRIER arrives. GC_TOWER may set the tower type on the shared player model,
 * which decides the visible buttons, the floors listed and whether common or elite requests are
 * sent. Choices are also dispatched as PLACE_CHOSEN, so that the window can hold back the panel
 * until a reply names the chosen place.
 */
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/tower.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace TowerCGMessage;
using namespace TowerGCMessage;

constexpr i32 FLOORS = 10, BARRIERS_A_PAGE = 5;

// These two are not opposites. With a type that is neither, no floors are listed and choose()
// sends nothing, while the challenge and sweep buttons use the common request.
bool isCommon() { return player().TowerType == PlayerModelLocator::TOWER_TYPE_COMMON; }
bool isElite() { return player().TowerType == PlayerModelLocator::TOWER_TYPE_ELITE; }
// The floors of the elite tower start with number 11.
i32 shownFloor(i32 floor) { return floor > FLOORS ? floor - FLOORS : floor; }

// The player has chosen a stage, or a floor.
constexpr Action<Text> PLACE_CHOSEN{"Tower_placeChosen"};
Text stageId(i32 barrier) { return "stage " + std::to_string(barrier); }
// Floors 3 and 13 both give "floor 3", so a choice and its reply match in either numbering.
Text floorId(i32 floor) { return "floor " + std::to_string(shownFloor(floor)); }

struct TowerItem final : RowOf<i32> {
  TowerItem() { setSize(146, 80); }
  // Shared by all rows. The window must set it before the rows are filled or refreshed, because
  // fill() compares against it.
  static inline i32 CurFloor = 0;
  GImage* ground = addPanel({0, 2, 146, 76}, Panel::Card);
  GImage* lit = addPanel({0, 2, 146, 76}, Panel::Lit);
  GLabel* floor = addLabel({4, 26, 138}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});

  void fill(const i32& number) override {
    lit->setVisible(number == CurFloor);
    floor->setText(tr("Tower.floor", shownFloor(number)));
    floor->setColor(number == CurFloor ? Ink::TITLE : Ink::BODY);
  }
};

struct Barrier {
  // The stage number, counted from 1, not the position in the page.
  i32 index = 0;
  i8 data = 0;
  bool isPlayer = false;
};
// Holds the stages in ascending order. The page with the highest stages may have fewer than five.
struct BarrierPage {
  List<Barrier> barriers;
};

// Five stages, the lowest first.
struct ShiLianTaItem final : RowOf<BarrierPage> {
  static constexpr float WIDTH = 373, HEIGHT = 494;
  // Runs from the bottom up: y falls from 396 to 36 while x changes sides, so the first stage of a
  // page stands lowest.
  static constexpr Point PLACES[BARRIERS_A_PAGE] = {{196, 396}, {44, 306}, {196, 216}, {44, 126}, {196, 36}};
  struct Slot {
    GButton* plate = nullptr;
    GImage* light = nullptr;
    GLabel* label = nullptr;
  };

  ShiLianTaItem() {
    setSize(WIDTH, HEIGHT);
    addImage({0, 0, WIDTH, HEIGHT}, "slt_item_bg");
    // The light is added before its plate and the label after it, which sets what covers what.
    // Light and label take no touches, so a click on them reaches the plate.
    for (std::size_t i = 0; i < slots.size(); ++i) {
      const auto [x, y] = PLACES[i];
      slots[i].light = addImage({x - 15, y - 18, 166, 96}, "slt_light", {.touchable = false});
      slots[i].plate = addPictureButton({x, y}, "slt_gk_bg", [this, i] { choose(i); });
      slots[i].label = addLabel({x, y + 18, 136}, {},
                                {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
      slots[i].label->setTouchable(false);
    }
    player = addImage({0, 0, 52, 64}, "slt_player", {.touchable = false});
  }

  // Sets the visibility of every slot on each call, since a row may have shown a fuller page
  // before. The player's figure is hidden first and comes back only if this page has his stage.
  void fill(const BarrierPage& page) override {
    player->setVisible(false);
    for (std::size_t i = 0; i < slots.size(); ++i) {
      const bool isThere = i < page.barriers.size();
      slots[i].plate->setVisible(isThere);
      slots[i].label->setVisible(isThere);
      // The check of isThere must come first, as it keeps the index within the page.
      slots[i].light->setVisible(isThere && page.barriers[i].data == BarrierState::LIT);
      if (!isThere) continue;
      const Barrier& barrier = page.barriers[i];
      slots[i].plate->DisplayObject::setName("tower_barrier_" + std::to_string(barrier.index));
      slots[i].label->setText(tr("Tower.lblPass", barrier.index));
      if (!barrier.isPlayer) continue;
      player->setVisible(true);
      player->setPosition(PLACES[i].x + 42, PLACES[i].y - 46);
    }
  }

  // Ignores a click when the row has no page or the slot has no stage. The choice is dispatched
  // before the request is sent, so it is on record before the reply can come.
  void choose(std::size_t slot) {
    if (!item() || slot >= item()->barriers.size()) return;
    const auto barrier = static_cast<i8>(item()->barriers[slot].index);
    NResponder::dispatch(PLACE_CHOSEN, stageId(barrier));
    if (isCommon()) CG_ALTER_TOWER_BARRIER(barrier);
    if (isElite()) CG_ALTER_ELITE_TOWER_BARRIER(barrier);
  }

  std::array<Slot, BARRIERS_A_PAGE> slots{};
  GImage* player = nullptr;
};

Text linesOf(const List<SimpleBonusInfoData>& rewards) {
  return StringUtil::join(rewards, "\n", &SimpleBonusInfoData::bonusDesc);
}

// The selected stage with its opponent, costs and rewards.
class ShiLianTaInfoPanel final : public Group {
 public:
  explicit ShiLianTaInfoPanel(Parts* view) : Group(view) {
    addPanel({0, 0, 384, 494}, Panel::Raised);
    invitation_ = addLabel({32, 200, 320}, "Tower.choose", {.style = Looks::HINT, .align = Align::Center});
    // Holds everything that needs a reply. It stays hidden behind the invitation until showState()
    // runs for the first time.
    told_ = addGroup({}, {.hidden = true});
    place_ = told_->addTitle({12, 14, 360}, {});
    enemy_ = told_->addPair({24, 64}, "Tower.enemy");
    power_ = told_->addPair({24, 94}, "Tower.power");
    cost_ = told_->addPair({214, 94}, "Tower.powerCost");
    onSale_ = told_->addPair({24, 124}, "Tower.powerBuyLeft");
    told_->addHeading({14, 156, 356}, "Tower.challengePrize");
    prize_ = told_->addText({32, 190, 320, 84}, {}, {.style = Looks::BODY});
    told_->addHeading({14, 280, 356}, "Tower.sweepPrize");
    sweepPrize_ = told_->addText({32, 314, 320, 84}, {}, {.style = Looks::BODY});
    // The request names no stage, and only the tower type decides which message is sent.
    challenge_ =
        addButton({16, 424}, "Tower.challenge",
                  [] { isElite() ? CG_CHALLENGE_ELITE_TOWER_BARRIER() : CG_CHALLENGE_TOWER_BARRIER(); },
                  {.name = UINameType::BUTTON_SHILIANTA_CHALLENGE});
    sweep_ = addButton({200, 424}, "Tower.sweep",
                       [this] {
                         // Sends the batch size of the reply shown last, which is also the one the
                         // button's label was made from.
                         isElite() ? CG_SWEEP_ELITE_TOWER_BARRIER(batch_) : CG_SWEEP_TOWER_BARRIER(batch_);
                         // Keeps a second click from sending another sweep before the first is
                         // answered.
                         lockUntil(GC_SWEEP_TOWER_BARRIER, {sweep_});
                       },
                       {.style = Looks::SECOND_BUTTON});
  }

  void updateViewTowerBarrier(const Of<GC_TOWER_BARRIER>& barrier) {
    showState(barrier);
    prize_->setText(linesOf(barrier.challengePrize));
    sweepPrize_->setText(linesOf(barrier.sweepPrize));
    sweep_->setEnabled(barrier.canSweep != 0);
  }

  // This reply updates the costs and the batch size, but the prize texts and the enabled state of
  // the sweep button stay as the last GC_TOWER_BARRIER left them.
  void updateViewSweepTower(const Of<GC_SWEEP_TOWER_BARRIER>& sweep) {
    showState(sweep);
    TipManager::bubble(tr("Tower.swept") + "\n" + linesOf(sweep.rewards), this, {.color = Ink::GOOD});
  }

 private:
  // A template because the replies for a stage and for a sweep are different types that share
  // these fields.
  template <class Reply>
  void showState(const Reply& barrier) {
    told_->setVisible(true);
    invitation_->setVisible(false);
    batch_ = barrier.sweepBatch;
    place_->setText(tr("Tower.lblWarTowerInfo", shownFloor(barrier.floor), barrier.barrier));
    enemy_->setText(barrier.enemy);
    power_->setText(outOf(barrier.power, barrier.powerMax));
    cost_->setText(std::to_string(barrier.powerCost));
    onSale_->setText(std::to_string(barrier.powerBuyLeft));
    onSale_->setVisible(barrier.powerBuyLeft > 0);
    // A batch of 5 gets the label with the number, a batch of 1 or less the plain one.
    sweep_->setLabel(batch_ > 1 ? tr("Tower.sweepTimes", batch_) : tr("Tower.sweep"));
  }

  i8 batch_ = 1;
  Group* told_ = nullptr;
  GLabel *invitation_ = nullptr, *place_ = nullptr, *prize_ = nullptr, *sweepPrize_ = nullptr;
  SimpleLabel *enemy_ = nullptr, *power_ = nullptr, *cost_ = nullptr, *onSale_ = nullptr;
  GButton *challenge_ = nullptr, *sweep_ = nullptr;
};

class ShiLianTaWindow final : public TabWindow {
 public:
  ShiLianTaWindow() : TabWindow({.textures = "tower", .textureID = WindowType::GROUP_SHI_LIAN_TA}) {
    offsetX = 4;
  }

 private:
  // Ten rows of 80 are 800 high and the list shows 444 of them, so without gaps this is about the
  // end of the scroll range.
  static constexpr float LOWER_FLOORS = 355;

  void initialize() override {
    floors_ = addList<TowerItem>({6, 86, 146, 444}, {.name = "tower_floor", .empty = {}});
    floors_->addEventListener(CHANGE, this, [this] {
      // Clearing the selection below may cause another change, which ends here.
      if (floors_->selectedIndex() < 0) return;
      const i32 floor = floors_->selectedItem().toInt();
      // The selection is dropped so that the same floor can be clicked again. The floor has to be
      // read before this.
      floors_->setSelectedIndex(-1);
      NResponder::dispatch(PLACE_CHOSEN, floorId(floor));
      CG_ALTER_TOWER_FLOOR(static_cast<i8>(floor));
    });
    // Shares its place with the button for the common tower. fill() shows exactly one of the two.
    elite_ = addPictureButton(
        {6, 30}, "btn_elite", [] { CG_ELITE_TOWER(); }, "Tower.toElite");
    common_ = addPictureButton(
        {6, 30}, "btn_common", [] { CG_TOWER(); }, "Tower.toCommon");
    barriers_ = addList<ShiLianTaItem>({160, 32, ShiLianTaItem::WIDTH, ShiLianTaItem::HEIGHT},
                                       {.pages = true, .selectable = false, .empty = {}});
    reset_ = addGroup({});
    reset_->addPictureButton({174, 42}, "resetBtn", [this] { buy(this, ConsumeType::TOWER_RESET); });
    resets_ = reset_->addLabel({224, 50, 130}, {}, {.style = Looks::OVER_SCENE, .shrinks = true});
    info_ = put({544, 32}, make<ShiLianTaInfoPanel>(this));

    // The type is read when the request is made, so a repeated request stays with the tower the
    // player model holds at that time.
    asks([] { isElite() ? CG_ELITE_TOWER() : CG_TOWER(); }, GC_TOWER, &ShiLianTaWindow::fill);
    // Moves the highlight to the new floor. This is needed because showFloors() leaves the list
    // alone while the tower type is unchanged.
    hears(ApplicationCMD::GC_TOWER_CUR_FLOOR, [this] { floors_->refresh(); });
    // A challenge is for the stage that was chosen last, so it waits until that one is shown.
    hears(PLACE_CHOSEN, [this](const Text& place) { place_.choose(place, {info_}); });
    hears(GC_TOWER_BARRIER, [this](const Of<GC_TOWER_BARRIER>& barrier) {
      // The reply can follow the choice of a floor or of a stage, so the record is told of both.
      for (const Text& place : {floorId(barrier.floor), stageId(barrier.barrier)}) place_.turnTo(place, {});
      info_->updateViewTowerBarrier(barrier);
    });
    hears(GC_SWEEP_TOWER_BARRIER, [this](const auto& sweep) { info_->updateViewSweepTower(sweep); });
  }

  // The order matters: the tower type is stored first because isCommon() and showFloors() read it,
  // and CurFloor is set before the floor rows are filled or refreshed.
  void fill(const Of<GC_TOWER>& tower) {
    // Both extra values are optional. A reply without one keeps what was known before.
    if (tower.extraInfo.json().has("TowerType")) player().TowerType = tower.extraInfo["TowerType"].toText();
    if (tower.extraInfo.json().has("resetNum")) resetTimes = tower.extraInfo["resetNum"].toInt();
    resets_->setText(tr("Tower.resets", resetTimes));
    elite_->setVisible(isCommon());
    reset_->setVisible(isCommon());
    common_->setVisible(!isCommon());
    TowerItem::CurFloor = tower.curFloor;
    showFloors(tower.curFloor);
    NResponder::dispatch(ApplicationCMD::GC_TOWER_CUR_FLOOR, tower.curFloor);
    showBarriers(tower);
  }

  void showFloors(i32 current) {
    // Stores the new type and compares the old one with it, so the list is rebuilt only when the
    // type changes. Otherwise each reply would reset the list under the player's hand.
    if (std::exchange(preTowerType, player().TowerType) == player().TowerType) return;
    List<i32> numbers;
    // The common tower lists 10 down to 1 and the elite tower 20 down to 11. A top of 0 stands for
    // an unknown type and yields no floors.
    const i32 top = isCommon() ? FLOORS : isElite() ? 2 * FLOORS : 0;
    for (i32 floor = top; floor > top - FLOORS && top > 0; --floor) numbers.push_back(floor);
    floors_->setItems(numbers);
    if (current % FLOORS < FLOORS / 2) floors_->scrollToPosition(0, LOWER_FLOORS);
  }

  // The highest stages are at the top.
  void showBarriers(const Of<GC_TOWER>& tower) {
    // Rounds up: stages 1 to 5 are on page 1 and stage 6 is on page 2.
    auto pageOf = [](i32 barrier) { return (barrier + BARRIERS_A_PAGE - 1) / BARRIERS_A_PAGE; };
    const auto count = static_cast<i32>(tower.barrierState.size());
    List<BarrierPage> pages(static_cast<std::size_t>(pageOf(count)));
    // Stage numbers and curBarrier count from 1, the states from 0. Of 12 states the last, at
    // index 11, becomes stage 12 on pages[2], which holds just two stages.
    for (i32 i = 0; i < count; ++i)
      pages[i / BARRIERS_A_PAGE].barriers.push_back(
          {i + 1, tower.barrierState[i], i == tower.curBarrier - 1});
    // Only the pages are reversed. The stages within a page stay ascending, as PLACES already runs
    // upwards.
    std::ranges::reverse(pages);
    barriers_->reset();
    barriers_->setItems(pages);
    // Counts from the top because of the reversal. With 12 stages and the player at stage 7 this
    // is 3 - 2 = 1, the page with stages 6 to 10.
    barriers_->scrollToPageIndex(0, pageOf(count) - pageOf(tower.curBarrier));
  }

  // The type the floor list was built for. It starts empty, so the first reply with a type builds
  // the list.
  Text preTowerType;
  i32 resetTimes = 0;
  GList *floors_ = nullptr, *barriers_ = nullptr;
  GButton *elite_ = nullptr, *common_ = nullptr;
  Group* reset_ = nullptr;
  GLabel* resets_ = nullptr;
  ShiLianTaInfoPanel* info_ = nullptr;
  ChosenRecord place_;
};

const ViewClass<ShiLianTaWindow> shiLianTaWindow{WindowType::WINDOW_SHI_LIAN_TA};
const TabGroup shiLianTaGroup{WindowType::GROUP_SHI_LIAN_TA,
                              {WindowType::WINDOW_SHI_LIAN_TA, WindowType::WINDOW_JIANGXING_CHALLENGE,
                               WindowType::WINDOW_ZHANXING, WindowType::WINDOW_LANXING},
                              {.texture = "tower"}};

}  // namespace
}  // namespace game
