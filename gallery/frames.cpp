/*
 * Shows dialogs, window groups, tips and screens through the game's own managers. Each page holds
 * a FrameStage, which builds the layers and initializes the managers when it reaches the stage,
 * then calls the page's open function; on removal it hides the windows and takes the layers away.
 * The managers keep their state in static members, so two such pages must not be on the stage at
 * once.
 */
#include "engine/display/stage.h"
#include "framework/core/responder/n_responder.h"
#include "gallery/kit_page.h"
#include "game/common/managers/layer_manager.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/managers/tip_manager.h"
#include "game/common/managers/window_manager.h"
#include "game/component/dialog_flat.h"
#include "game/component/missing_view.h"
#include "game/component/tab_window.h"
#include "game/component/window_flat_group.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/viprebate.h"

using namespace engine;
using namespace game;

namespace {

// The client's layers over the whole stage, in which windows stand as in the game.
class FrameStage : public Container {
 public:
  explicit FrameStage(void (*open)()) : open_(open) {}

 private:
  // The order matters: fit reads the stage from StageManager, scales layers_ and refreshes
  // ResizeManager, so these are set up before it. open_ comes last because it shows windows
  // through the managers.
  void onAddedToStage() override {
    layers_ = make<Container>();
    // The layers are added to the stage and not to this container, so the gallery's own scale and
    // position do not affect them.
    stage()->addChild(layers_);
    StageManager::gpuStage = stage();
    StageManager::gpuRoot = layers_;
    LayerManager::initialize(layers_);
    ResizeManager::initialize(stage(), false);
    StyleManager::initialize(layers_);
    stage()->addEventListener(RESIZE, this, &FrameStage::fit);
    fit();
    TipManager::initialize(stage());
    open_();
  }
  void onRemovedFromStage() override {
    // Windows are hidden while their layers still exist. The layers are children of the stage and
    // would stay there if they were not removed here.
    WindowManager::hideAllWindow();
    layers_->removeFromParent(true);
  }
  void fit() {
    float width = StageManager::gpuStage->stageWidth(), height = StageManager::gpuStage->stageHeight();
    // The smaller ratio lets 1280 by 720 fit completely. A stage of 1920 by 1440 gives min(1.5, 2)
    // = 1.5 and a layout of 1280 by 960, so the side with room to spare grows.
    float scale = std::min(width / 1280, height / 720);
    layers_->setScale(scale);
    StageManager::scaleFactor = scale;
    StageManager::fullScreenWidth = static_cast<i32>(width);
    StageManager::fullScreenHeight = static_cast<i32>(height);
    StageManager::stageLayoutWidth = static_cast<i32>(width / scale);
    StageManager::stageLayoutHeight = static_cast<i32>(height / scale);
    StageManager::stageLayoutBounds = {0, 0, width / scale, height / scale};
    // Comes last, when the scale and sizes in StageManager are all up to date.
    ResizeManager::refresh();
  }
  void (*open_)();
  Ref<Container> layers_;
};

// Page takes a plain function pointer, which cannot carry data. With open as a template argument,
// each page gets a function of its own.
template <void (*open)()>
Ref<DisplayObject> onStage() {
  return gallery::kitPage([](Group& page) { page.add<FrameStage>(open); });
}

class SmallDialog : public DialogFlat {
 public:
  SmallDialog() : DialogFlat(tr("gallery.recruit")) {}

 protected:
  void initialize() override {
    DialogFlat::initialize();
    addLabel({40, 90, 460}, "gallery.story", {.align = Align::Center});
    addButton({90, 290}, "gallery.attack", CLOSES);
    addButton({300, 290}, "gallery.closed", CLOSES, {.style = StyleManager::STYLE_BUTTON_YELLOW});
  }
};

class LargeDialog : public DialogFlat {
 public:
  LargeDialog() : DialogFlat(tr("gallery.help"), 900, 600) {}

 protected:
  void initialize() override {
    DialogFlat::initialize();
    addLabel({60, 90, 780}, "gallery.story");
  }
};

// The content of the group pages: the same class serves all three members.
class SamplePanel : public TabWindow {
 protected:
  void initialize() override {
    TabWindow::initialize();
    addImage({0, 0, 940, 526}, "windowBox", {.grid = Rect{10, 10, 40, 40}});
    addLabel({60, 60, 800}, "gallery.story");
    addButton({400, 420}, "gallery.attack");
  }
  void onOpen() override {
    TabWindow::onOpen();
    // The panel asks for the help button by a command instead of adding one itself.
    NResponder::dispatch(ApplicationCMD::GC_SET_HELP_BUTTON, true, 1, tr("gallery.help"));
  }
};

// Window ids. The three groups have their own ids but share the same members.
constexpr i32 SMALL = 1, LARGE = 2, MEMBERS[] = {1101, 1102, 1103}, FLAT = 1100, FLAT_NEW = 1110,
              FRAMED = 1120;

// Registers how the window is made before showing it, since showWindow receives nothing but the
// id.
template <class W>
void open(i32 id) {
  WindowManager::registWindow(id, [] { return Ref<Window>(make<W>()); });
  WindowManager::showWindow(id);
}

// Registers the members first, then the group that lists them, and shows the group by its own id.
void openGroup(i32 id, const char* style) {
  List<i32> members(std::begin(MEMBERS), std::end(MEMBERS));
  for (i32 member : members)
    WindowManager::registWindow(member, [] { return Ref<Window>(make<SamplePanel>()); });
  WindowManager::registWindow(id, members, {.style = style});
  WindowManager::setWindowOpenList(members);
  WindowManager::showWindow(id);
}

void openAlert() { TipManager::alert(10, tr("gallery.story")); }

void openRebate() {
  constexpr i32 kWindow = 21003;
  constexpr Action<i32> ON_WINDOW_OPEN{"onWindowOpen"};
  // Static, so that opening the page again uses the same owner for the answer.
  static auto* answers = make<Object>().detach();  // what the server says when it opens
  // Stands in for the server and is added before the window is shown, so that the answer is ready
  // when it opens.
  NResponder::add(
      ON_WINDOW_OPEN, answers,
      [](i32 id) {
        // The action carries the id of the window, and others get no answer.
        if (id != kWindow) return;
        List<VipRebateInfoData> tiers;
        // Only the tier of 500 is flagged. The second reward grows with the amount: 100 gives 2000
        // and 10000 gives 200000.
        for (i32 amount : {100, 500, 2000, 10000})
          tiers.push_back(
              {amount, amount == 500, {{1, amount, {}}, {3, amount * 20, {}}, {7, 9000, {}}}, {}});
        NResponder::dispatch(ApplicationCMD::GC_VIP_REBATE_INFO, 640, tiers, 3600, Extra());
      },
      {.replies = 1});
  WindowManager::registWindow(kWindow, [] { return makeView("GuestReturnWindow", ViewKind::Window); });
  WindowManager::showWindow(kWindow);
}

void openTips() {
  TipManager::tip(tr("gallery.story"), 0);
  TipManager::bubble("EXP +120", nullptr, {.range = 20, .durationRate = 60});
  TipManager::bubble({StyleManager::getTexture("capital_1"), "+500"}, nullptr,
                     {.range = 20, .durationRate = 60});
}

void openScreen() {
  // Made once and kept between visits, while the layers are built anew each time; so the layer is
  // looked up on every call.
  static Ref<Window> screen = makeView("GalleryScreen", ViewKind::Screen);
  screen->show(LayerManager::getLayer(LayerManager::LAYER_NAME_SCREEN));
}

// The registry stores the address of each entry, so the entries must stay in place, as they do in
// this static array.
const gallery::Page pages[] = {
    {"Dialog", onStage<[] { open<SmallDialog>(SMALL); }>},
    {"Dialog, large", onStage<[] { open<LargeDialog>(LARGE); }>},
    {"Group", onStage<[] { openGroup(FLAT, "flat"); }>},
    {"Group, new", onStage<[] { openGroup(FLAT_NEW, "flatNew"); }>},
    {"Group, framed", onStage<[] { openGroup(FRAMED, "normal"); }>},
    {"Alert", onStage<openAlert>},
    {"Tips", onStage<openTips>},
    {"Screen", onStage<openScreen>},
    {"Rebate", onStage<openRebate>},
};

}  // namespace
