/*
 * Starts the display and fits the layout to the screen. startup hands over to one lasting Setup,
 * which turns the device if needed, adds the native root, creates the game's root and, once that
 * exists, initializes resizing and layers and schedules the ready callback. From then on each
 * RESIZE recomputes the shared sizes and scale factor in StageManager, applies them to both roots
 * and lets ResizeManager place its targets. prepare must come before startup, because these
 * computations use its original, least and greatest sizes.
 */
#include "game/component/managers/stage_manager.h"

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/display/image.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/resize_manager.h"

namespace game {
namespace {

using S = StageManager;

class Setup : public Owner {
 public:
  void start(S::RootFactory rootGame, std::function<void()> onReady);

 private:
  void setRotate();
  void onRootCreated(Event& event);
  void onStageResize();
  static void countScreenSize();
  static void autoCheckOri();

  S::RootFactory rootGame_;
  std::function<void()> onReady_;
  // Weak copies of the roots that StageManager also holds; onStageResize uses them to notice that
  // a root has been destroyed.
  Weak<Container> naviteRoot_, gpuRoot_;
  bool haveRotate_ = false;
  bool isResizing_ = false;
};

i32 nativeWidth() { return static_cast<i32>(S::nativeStage->stageWidth()); }
i32 nativeHeight() { return static_cast<i32>(S::nativeStage->stageHeight()); }

void Setup::start(S::RootFactory rootGame, std::function<void()> onReady) {
  rootGame_ = std::move(rootGame);
  onReady_ = std::move(onReady);
  // With isPortrait unset the setup goes on at once. Otherwise the orientation is corrected first
  // and the setup follows 200 ms later.
  if (!ApplicationManager::isPortrait) return setRotate();
  // A repeated start must not add the orientation listener again.
  if (!std::exchange(haveRotate_, true)) {
    Application::events().addEventListener(ORIENTATION_CHANGE, this, [] { autoCheckOri(); });
    autoCheckOri();
  }
  setTimeout(this, 200, &Setup::setRotate);
}

// The client always uses landscape orientation, even if its descriptor says otherwise.
void Setup::autoCheckOri() {
  if (nativeHeight() > nativeWidth() || Application::orientation() == Orientation::Default)
    Application::setOrientation(Orientation::RotatedRight);
}

void Setup::setRotate() {
  // Left over from a start that has failed.
  if (Ref<Container> before = naviteRoot_.get()) before->removeFromParent(true);
  auto root = make<Container>();
  naviteRoot_ = S::naviteRoot = root.get();
  S::nativeStage->addChildAt(root, 0);
  // Preliminary sizes, limited only at the top; countScreenSize sets the final ones once the root
  // exists.
  S::fullScreenWidth = static_cast<i32>(std::min<double>(nativeWidth(), S::maxScreenWidth));
  S::fullScreenHeight = static_cast<i32>(std::min<double>(nativeHeight(), S::maxScreenHeight));

  auto& switches = Application::switches();
  switches.multiTouch = switches.simulatesMultiTouch = true;
  switches.restoresContext = !SystemManager::isIOS();
  switches.checksErrors = false;
  if (!GameConfig::showLog()) Application::hideStatistics();
  S::gpuStage = &Application::stage();
  // Added before createRoot, so that the event is not missed.
  Application::events().addEventListener(ROOT_CREATED, this, &Setup::onRootCreated);
  Application::createRoot(rootGame_);
}

void Setup::onRootCreated(Event& event) {
  // The listener serves one start; setRotate adds it again for the next.
  Application::events().removeEventListener(ROOT_CREATED, this, &Setup::onRootCreated);
  Application::start();
  gpuRoot_ = S::gpuRoot = event.data.as<Container>();
  // ResizeManager does not listen for RESIZE itself. onStageResize calls its refresh when the new
  // sizes are complete, so targets are not placed with old ones.
  ResizeManager::initialize(S::gpuStage, false);
  LayerManager::initialize(S::gpuRoot);
  S::gpuStage->addEventListener(RESIZE, this, &Setup::onStageResize);
  // The first layout is done directly, without waiting for a size change, so the sizes are set
  // before the ready callback is scheduled.
  onStageResize();
  // The exchange empties onReady_, so one start hands it over once.
  if (onReady_) Application::runWhenActive(this, std::exchange(onReady_, {}));
}

void Setup::onStageResize() {
  // Changing the stage size below raises the event again; and the roots may be destroyed before the stage.
  if (isResizing_ || !naviteRoot_ || !gpuRoot_) return;
  isResizing_ = true;
  countScreenSize();
  // With an original size of 1000 x 600 and a screen of 1920 x 1080 without upper limits, the
  // factor is 1.8 and the layout 1066 x 600. The roots are then scaled by 1920 / 1066, about
  // 1.801, horizontally and by 1.8 vertically.
  S::stageLayoutWidth = static_cast<i32>(S::fullScreenWidth / S::scaleFactor);
  S::stageLayoutHeight = static_cast<i32>(S::fullScreenHeight / S::scaleFactor);
  float width = static_cast<float>(S::fullScreenWidth), height = static_cast<float>(S::fullScreenHeight);
  S::stageLayoutBounds = {0, 0, static_cast<float>(S::stageLayoutWidth),
                          static_cast<float>(S::stageLayoutHeight)};
  // Scales up slightly, because the layout has whole points and a dark line would remain at the right and
  // bottom.
  for (Container* root : {S::gpuRoot, S::naviteRoot}) {
    root->setScaleX(width / S::stageLayoutBounds.width);
    root->setScaleY(height / S::stageLayoutBounds.height);
  }
  // Centres the used area: 1600 of 2000 native pixels leaves 200 on each side. If the least width
  // exceeds the native one, x is negative and both sides are cut off.
  float x = static_cast<float>((nativeWidth() - S::fullScreenWidth) >> 1);
  float y = static_cast<float>((nativeHeight() - S::fullScreenHeight) >> 1);
  Application::setViewPort({x, y, width, height});
  S::naviteRoot->setPosition(x, y);
  S::gpuStage->setStageSize(width, height);
  isResizing_ = false;
  // Comes after the flag is cleared and all sizes are set, because placements read the scale
  // factor and the layout size.
  ResizeManager::refresh();
}

void Setup::countScreenSize() {
  // The upper limit is applied last and wins if the two contradict each other.
  const auto clamped = [](double size, double least, double most) {
    return static_cast<i32>(std::min(std::max(size, least), most));
  };
  S::fullScreenWidth = clamped(nativeWidth(), S::minScreenWidth, S::maxScreenWidth);
  S::fullScreenHeight = clamped(nativeHeight(), S::minScreenHeight, S::maxScreenHeight);
  double scaleX = S::fullScreenWidth / S::originalWidth, scaleY = S::fullScreenHeight / S::originalHeight;
  // With both upper limits finite, the longer direction is cut to the original proportions. For
  // 1000 x 600 on 1920 x 1080, the scales are 1.92 and 1.8, so the width becomes 1800. The smaller
  // scale stays valid, as its direction is not cut.
  if (std::isfinite(S::maxScreenWidth) && std::isfinite(S::maxScreenHeight)) {
    if (scaleX > scaleY)
      S::fullScreenWidth = static_cast<i32>(S::originalWidth * scaleY);
    else
      S::fullScreenHeight = static_cast<i32>(S::originalHeight * scaleX);
  }
  S::scaleFactor = std::min(scaleX, scaleY);
  // Narrow screens are not scaled up; they get a larger layout instead. For 1000 x 600 on 1280 x
  // 720, the factor falls from 1.2 to 1 and the layout is 1280 x 720.
  if (S::fullScreenWidth <= 1280) S::scaleFactor = std::min(S::scaleFactor, 1.);
}

// A coloured quad the size of the layout that calls back when a touch on it ends. The quad starts
// as 1 x 1 and gets its size from onResize, in the constructor and after each RESIZED, when the
// layout size is already up to date.
class StageModalBlocker final : public Container {
 public:
  StageModalBlocker(std::function<void()> onTouch, u32 color, float alpha)
      : onTouch_(std::move(onTouch)), quad_(add<Quad>(1.f, 1.f, color, alpha)) {
    onResize();
    addEventListener(TOUCH, this, &StageModalBlocker::onBlockTouch);
    NResponder::add(ResizeManager::RESIZED, this, &StageModalBlocker::onResize);
  }

 private:
  void onResize() {
    quad_->setSize(static_cast<float>(S::stageLayoutWidth), static_cast<float>(S::stageLayoutHeight));
  }
  void onBlockTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(this);
    if (!touch || touch->phase != TouchPhase::Ended) return;
    if (auto call = onTouch_) call();  // the callback may dispose the blocker
  }
  std::function<void()> onTouch_;
  Quad* quad_ = nullptr;
};

}  // namespace

void StageManager::prepare(double width, double height, double minWidth, double minHeight, double maxWidth,
                           double maxHeight) {
  originalWidth = width;
  originalHeight = height;
  minScreenWidth = minWidth;
  minScreenHeight = minHeight;
  maxScreenWidth = maxWidth;
  maxScreenHeight = maxHeight;
}

void StageManager::startup(Stage* stage, RootFactory rootGame, std::function<void()> onReady) {
  // One Setup serves repeated startups, so it remembers that the orientation listener exists and
  // which native root to remove.
  static auto* setup = new Setup;
  nativeStage = stage;
  setup->start(std::move(rootGame), std::move(onReady));
}

bool StageManager::isIphoneX(bool onlyiPhoneX) {
  // A layout of 1300 x 600 counts as wide, one of exactly 2 to 1 does not. On the web, or with
  // onlyiPhoneX, the width is not enough and the device model decides.
  bool isWide = stageLayoutHeight > 0 && double(stageLayoutWidth) / stageLayoutHeight > 2;
  if (isWide && !GameConfig::isOnWeb() && !onlyiPhoneX) return true;
  Text model = ApplicationManager::deviceModel;
  for (char& c : model) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  Log::log(classOf<StageManager>, model);
  return model.find("iphone10,3") != Text::npos;
}

void StageManager::keepInside(DisplayObject* object) {
  if (!object->stage() || !object->isInside(gpuRoot)) return;
  Rect place = object->bounds(gpuRoot), stage = stageLayoutBounds;
  // Returns the least shift that brings a range inside. For a stage from 0 to 1000, 950 to 1050
  // gives -50 and -30 to 70 gives 30. If the object is larger than the stage, its beginning wins:
  // -100 to 1100 gives 100, so the left or top edge stays visible.
  auto shift = [](float first, float last, float begin, float end) {
    return std::max(std::min(end - last, 0.f), begin - first);
  };
  Point by{shift(place.x, place.right(), stage.x, stage.right()),
           shift(place.y, place.bottom(), stage.y, stage.bottom())};
  if (by == Point{}) return;
  Point at = object->parent()->localToGlobal({object->x(), object->y()});
  // The shift is measured in the root's coordinates, so it is scaled to global ones before being
  // added; converting the sum back then accounts for any scale of the parent.
  Matrix root = gpuRoot->matrixTo(nullptr);
  Point moved = object->parent()->globalToLocal({at.x + by.x * root.a, at.y + by.y * root.d});
  object->setPosition(moved.x, moved.y);
}

Ref<Container> StageManager::createStageModalBlocker(std::function<void()> onTouch, u32 modalColor,
                                                     float modalAlpha) {
  return make<StageModalBlocker>(std::move(onTouch), modalColor, modalAlpha);
}

}  // namespace game
