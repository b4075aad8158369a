/*
 * Shows one layer of stages as guardians on a landscape, with a drawer from which another layer
 * can be asked for. The window requests a panel from the server, and fill() rebuilds the scene
 * from each answer, including the guardians and the layer list. Choosing a layer in the drawer
 * changes nothing in the scene itself: it sends the same kind of request, and the answer goes
 * through fill(). Tapping a guardian opens the sweep or the challenge window according to the
 * state of the stage. The current layer reaches the list rows through a static field.
 */
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/zhulu_model_locator.h"
#include "game/module/campaigns/zhanhunMystery/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace FightsoulmysteryCGMessage;
using namespace FightsoulmysteryGCMessage;
using namespace MysteryPass;

// The guardian of a stage; the position is that of his feet.
class Monster final : public Group {
 public:
  Monster(i32 layer, const CustomsPassMsgInfoData& stage, bool isNext) {
    // With the feet at y = 0, the picture reaches from TOP = 20 - 168 = -148 down to FOOT = 20,
    // and x runs from -82 to 82.
    constexpr float WIDTH = 164, HEIGHT = 168, FOOT = 20, TOP = FOOT - HEIGHT;
    GButton* body = addPictureButton({-WIDTH / 2, TOP, WIDTH, HEIGHT}, {}, [=] {
      // A stage in neither of these two states ignores the tap. The callback holds copies of layer
      // and stage, because the message they came from need not outlive the guardian.
      if (stage.customsPassState == PASSED)
        WindowManager::showWindow(MYSTERY_SWEEP, {layer, stage}, Shown::OnTop);
      if (stage.customsPassState == NOT_PASSED)
        WindowManager::showWindow(MYSTERY_CHALLENGE, {layer, stage}, Shown::OnTop);
    });
    body->DisplayObject::setName("mystery_" + std::to_string(stage.customsPassId));
    addIcon({-WIDTH / 2, TOP, WIDTH, HEIGHT}, ResourcePath::getFightsoulMysterybg(stage.customsPassICon))
        ->setTouchable(false);
    addImage({-84, FOOT - 14, 168, 34}, "levelbg", {.touchable = false});
    addLabel({-80, FOOT - 10, 160}, stage.customsPassName,
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true})
        ->setTouchable(false);
    if (isNext) addImage({-30, TOP - 50, 60, 60}, "fighticon", {.touchable = false});
    // The box takes nearly the same place over the head as the mark of the next stage; being added
    // later, it lies on top if both are shown.
    if (stage.customsPassRewardState == RewardState::CLAIMABLE)
      addPictureButton({-31, TOP - 44, 62, 64}, "box", [=] {
        CG_FIGHT_SOUL_MYSTERY_GET_REWARD(layer, stage.customsPassId);
      })->DisplayObject::setName("mystery_box_" + std::to_string(stage.customsPassId));
  }
};

struct LayerItem final : RowOf<LayerMsgInfoData> {
  LayerItem() { setSize(226, 84); }
  // Number of the layer on display, shared by all rows. MysteryLayerPanel::updateInfo() sets it
  // before setItems, since fill() compares against it.
  static inline i32 shown = 0;
  GImage* ground = addPanel({0, 0, 226, 80}, Panel::Card);
  GImage* lit = addPanel({0, 0, 226, 80}, Panel::Lit);
  GLabel* name = addLabel({16, 26, 150}, {}, {.style = Looks::NAME, .shrinks = true});
  GImage* tick = addImage({178, 25, 30, 30}, "tick");

  void fill(const LayerMsgInfoData& layer) override {
    lit->setVisible(layer.layer == shown);
    name->setText(layer.layerName);
    tick->setVisible(layer.pass != 0);
  }
};

// Lists all layers in a panel that opens from the right edge.
class MysteryLayerPanel final : public Group {
 public:
  explicit MysteryLayerPanel(Parts* view) : Group(view) {
    setClip(Rect{0, 0, WIDTH, HEIGHT});
    drawer_ = addGroup({});
    // Tells the caller whether there was something to leave: an open drawer is closed and gives
    // true, a closed one gives false.
    canBeLeft(drawer_, [this] { return isOpen_ && (close(), true); });
    drawer_->addPanel({HANDLE, 0, WIDTH - HANDLE, HEIGHT}, Panel::Window);
    drawer_->addHeading({HANDLE + 12, 20, 226}, "FightSoulMystery.layers");
    layers_ = drawer_->addList<LayerItem>({HANDLE + 12, 64, 226, 576}, {.name = "mystery_layer"});
    layers_->addEventListener(CHANGE, this, [this] {
      const auto* layer = layers_->chosen<LayerMsgInfoData>();
      if (!layer) return;
      CG_FIGHT_SOUL_MYSTERY_PANEL(layer->layer);
      // The lit panel marks the current layer, not the selection. Dropping the selection lets the
      // same row be chosen again, and the check above ignores an empty choice.
      layers_->setSelectedIndex(-1);
    });
    drawer_->addPictureButton({0, 280}, "layerHandle", [this] { slide(!isOpen_); });
    close();
  }

  void updateInfo(const List<LayerMsgInfoData>& layers, i32 layer) {
    LayerItem::shown = layer;
    layers_->setItems(layers);
  }
  // Shuts the drawer at once, without the movement of slide(). A running tween is stopped first,
  // or it would go on moving the drawer after its position is set.
  void close() {
    isOpen_ = false;
    killTweensOf(drawer_);
    drawer_->setX(WIDTH - HANDLE);
    layers_->setVisible(false);
  }

 private:
  static constexpr float WIDTH = 300, HEIGHT = 660, HANDLE = 50;

  // Moves the drawer between x = 0 when open and 300 - 50 = 250 when closed, where only the handle
  // still shows. The list is visible during the movement both ways and is hidden after closing.
  // The end of the tween reads isOpen_, not opens, so it follows the latest state.
  void slide(bool opens) {
    isOpen_ = opens;
    layers_->setVisible(true);
    tween<DisplayObject>(drawer_, 0.3).x(opens ? 0 : WIDTH - HANDLE).onComplete(this, [this] {
      layers_->setVisible(isOpen_);
    });
  }

  Group* drawer_ = nullptr;
  GList* layers_ = nullptr;
  bool isOpen_ = false;
};

class FightSoulMysteryWindow final : public TabWindow {
 public:
  FightSoulMysteryWindow()
      : TabWindow({.textures = "fsmystery", .textureID = WindowType::WINDOW_FIGHTSOUL_MYSTERY}) {}

 private:
  static constexpr i32 HELP = 138;
  static constexpr i64 PATIENCE = 1000;
  static constexpr float WIDTH = 1136, HEIGHT = 662;

  void initialize() override {
    _tabContainer->setScale(1);  // its layout already has the full width
    land_ = addIcon({0, 0, WIDTH, HEIGHT});
    stages_ = addGroup({});
    addImage({368, 6, 400, 56}, "titlebg");
    layerTitle_ = addLabel({388, 14, 360}, {},
                           {.style = Looks::HEADLINE, .align = Align::Center, .size = 34, .shrinks = true});
    addImage({318, 64, 500, 30}, "infobg");
    addLabel({318, 67, 500}, "FightSoulMystery.resetprointro",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    addImage({12, 12, 280, 40}, "resetcountdownbg");
    auto* time = addRow({24, 18}, {.gap = 8, .align = Align::Center});
    time->addImage({0, 0, 28, 28}, "zm_kuang_time");
    time->addLabel(NEXT, "Jieliangdao.countdowntime", {.style = Looks::CAPTION});
    resets_ = time->addCountdown(NEXT, ClockType::CLOCK_FS_MYSTERY_RESET, {.style = Looks::WARNING});
    auto* stamina = addRow({24, 62}, {.gap = 12, .align = Align::Center});
    stamina_ = stamina->addPair({0, 0, 170, 30}, "FightSoulMystery.stamina");
    stamina->addPictureButton(NEXT, "charge", [this] { buy(this, ConsumeType::FIGHTSOUL_MYSTERY_TILI); });
    addImage({318, 626, 500, 30}, "infobg");
    addLabel({318, 629, 500}, "FightSoulMystery.weekday",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    addHelp({782, 10}, HELP, "TabWindow.title23470");
    closed_ = addGroup({318, 270}, {.hidden = true});
    closed_->addImage({0, 0, 500, 110}, "mesteryclosebg", {.touchable = false});
    notOpenDesc_ = closed_->addLabel({20, 36, 460}, {}, {.style = Looks::LARGE, .align = Align::Center});
    closed_->setTouchable(false);
    layers_ = put({WIDTH - 300, 0}, make<MysteryLayerPanel>(this));
    // Asks for layer 0; panel.layer in the answer tells which layer is then shown.
    asks([] { CG_FIGHT_SOUL_MYSTERY_PANEL(0); }, GC_FIGHT_SOUL_MYSTERY_PANEL, &FightSoulMysteryWindow::fill);
  }

  // Starts each opening as unanswered and hides the whole expedition group if fill() has not run
  // when the time is up.
  void onOpen() override {
    returnpanelinfo = false;
    zhulu().curTabIndex = ZhuluModelLocator::TAB_MYSTERY;
    setTimeout(whileOpen(), PATIENCE, [this] {
      if (!returnpanelinfo) WindowManager::hideWindow(WindowType::GROUP_EXPEDITION);
    });
  }

  void onClose() override { layers_->close(); }

  void fill(const Of<GC_FIGHT_SOUL_MYSTERY_PANEL>& panel) {
    returnpanelinfo = true;
    land_->setSource(ResourcePath::getFightsoulMysterybg(panel.layer));
    // A layer missing from the list leaves the title empty.
    const auto layer = std::ranges::find(panel.layerMsgInfoList, panel.layer, &LayerMsgInfoData::layer);
    layerTitle_->setText(layer == panel.layerMsgInfoList.end() ? Text() : layer->layerName);
    resets_->start(panel.resetTime);
    stamina_->setText(outOf(panel.nowStamina, panel.maxStamina));
    closed_->setVisible(panel.open == 0);
    notOpenDesc_->setText(panel.notOpenDesc);
    layers_->updateInfo(panel.layerMsgInfoList, panel.layer);

    const auto& stages = panel.customsPassList;
    // The first stage not yet passed gets the mark. If there is none, next is end() and no stage
    // matches it.
    const auto next = std::ranges::find(stages, NOT_PASSED, &CustomsPassMsgInfoData::customsPassState);
    // Without this, the guardians of the former answer would stay among the new ones.
    stages_->removeChildren(true);
    for (auto stage = stages.begin(); stage != stages.end(); ++stage)
      stages_->put(
          {static_cast<float>(Value(stage->x).toNumber()), static_cast<float>(Value(stage->y).toNumber())},
          make<Monster>(panel.layer, *stage, stage == next));
  }

  bool returnpanelinfo = false;
  GIcon* land_ = nullptr;
  Group *stages_ = nullptr, *closed_ = nullptr;
  GLabel *layerTitle_ = nullptr, *notOpenDesc_ = nullptr;
  Countdown* resets_ = nullptr;
  SimpleLabel* stamina_ = nullptr;
  MysteryLayerPanel* layers_ = nullptr;
};

const ViewClass<FightSoulMysteryWindow> fightSoulMysteryWindow{WindowType::WINDOW_FIGHTSOUL_MYSTERY};

}  // namespace
}  // namespace game
