/*
 * Builds a window frame in 1280 x 720 design points that also fills stages of other proportions.
 * measureStage converts the stage size into these points, placeBar stretches the title bar over
 * the margins, and coverStage sizes the picture and the ground behind it. The three run when the
 * frame is built and again after a resize, measuring first. A background change goes through
 * loadBackground and ends in onBackgroundLoaded, which drops the black cover and fits the picture.
 */
#include "game/component/simple_flat_window.h"

#include "framework/core/responder/n_responder.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

constexpr float DESIGN_WIDTH = 1280, DESIGN_HEIGHT = 720;
constexpr u32 GROUND = 0x1A0D0A;  // similar to most backgrounds

}  // namespace

void SimpleFlatWindow::buildFrame() {
  viewPort = Rect{0, 0, DESIGN_WIDTH, DESIGN_HEIGHT};
  measureStage();
  backgroundBlack = make<Quad>(DESIGN_WIDTH, DESIGN_HEIGHT, 0);
  backgroundBlack->setTouchable(false);
  addChild(backgroundBlack);
  auto ground = make<Quad>(DESIGN_WIDTH, DESIGN_HEIGHT, GROUND);
  ground_ = ground.get();
  loadBackground("tabbg");
  // Index 0 puts the ground under everything added so far. coverStage dereferences both the ground
  // and the picture, so it has to come after them.
  addChildAt(ground, 0);
  coverStage();

  bgTitle_ = addImage({.height = 65}, "background_titleHD", {.grid = Rect{700, 25, 196, 6}});
  bool isVietnamese = GameConfig::language == "vi_VN";
  labelTitle = addLabel({}, windowTitle(windowID),
                        {.style = StyleManager::STYLE_LISHU_GROW_40,
                         .color = ColorUtil::TITLE_YELLOW,
                         .size = isVietnamese ? 32.f : 40.f});
  btnClose_ = leadsOut(addPictureButton({}, "btn_closeHD", &SimpleFlatWindow::closeWindow));
  btnClose_->setName("btn_windowClose_" + std::to_string(windowID));
  placeBar();
  if (isVietnamese) labelTitle->setY(8 - marginY);
  ResizeManager::addResizeListener(this, [this] { onStageResized(); });
}

void SimpleFlatWindow::openFrame() {
  NResponder::add(ApplicationCMD::GC_SET_BACKGROUND, whileOpen(), [this](const Text& name) {
    loadBackground(PictureFamily{"", "tabbg"}[name]);
  });
}

void SimpleFlatWindow::measureStage() {
  auto width = StageManager::width();
  auto height = StageManager::height();
  // A 2400 x 1080 stage gives min(1.875, 1.5) = 1.5, so the view is 1600 x 720 points with marginX
  // 160 and marginY 0.
  float fit = std::min(width / DESIGN_WIDTH, height / DESIGN_HEIGHT);
  if (fit <= 0) return;  // the stage has no size yet
  viewWidth = static_cast<i32>(width / fit);
  viewHeight = static_cast<i32>(height / fit);
  marginX = (width / fit - DESIGN_WIDTH) / 2;
  marginY = (height / fit - DESIGN_HEIGHT) / 2;
}

// Keeps the former picture until the new one is loaded, so that the city is not visible for a moment when the
// tab changes.
void SimpleFlatWindow::loadBackground(const PictureName& name) {
  const PictureSource next = ResourcePath::getBackgrounds(name);
  Ref<GIcon> former;
  // A copy is made only if a loaded picture is about to be replaced by a different one. It takes
  // the index of the shown picture, which moves up, so the copy lies directly below it.
  if (GIcon* shown = backGroundContent(); shown && shown->isLoaded() && shown->source() != next) {
    former = make<GIcon>(nullptr, shown->width(), shown->height(), shown->x(), shown->y());
    former->delayCommit = false;
    former->setSource(shown->source());
    addChildAt(former, getChildIndex(shown));
  }
  setBackground(next);
  if (former)
    backGroundContent()->registCallBack(former.get(),
                                        [gone = former.get()] { gone->removeFromParent(true); });
  backGroundContent()->registCallBack(this, &SimpleFlatWindow::onBackgroundLoaded);
}

void SimpleFlatWindow::onBackgroundLoaded() {
  // Clearing the member marks the cover as gone for later loads and for putUnderTitle.
  if (backgroundBlack) std::exchange(backgroundBlack, nullptr)->removeFromParent(true);
  coverStage();
}

// Scales the 16:9 picture to cover the stage, one point larger so that no edge is visible.
void SimpleFlatWindow::coverStage() {
  auto width = static_cast<float>(viewWidth), height = static_cast<float>(viewHeight);
  // A view of 1600 x 720 needs a cover of 1600 x 900; the extra height is split evenly above and
  // below.
  float coverWidth = std::max(width, height * 16 / 9), coverHeight = std::max(height, width * 9 / 16);
  GIcon* picture = backGroundContent();
  picture->setSize(coverWidth + 1, coverHeight + 1);
  picture->setPosition((DESIGN_WIDTH - coverWidth) / 2, (DESIGN_HEIGHT - coverHeight) / 2);
  ground_->setWidth(coverWidth);
  ground_->setHeight(coverHeight);
  ground_->setPosition(picture->x(), picture->y());
}

void SimpleFlatWindow::placeBar() {
  bgTitle_->setWidth(static_cast<float>(viewWidth));
  bgTitle_->setPosition(-marginX, -marginY);
  labelTitle->setPosition(124 - marginX, 4 - marginY);
  btnClose_->setPosition(static_cast<float>(viewWidth) - marginX - 124, -marginY);
}

void SimpleFlatWindow::onStageResized() {
  measureStage();
  placeBar();
  coverStage();
}

void SimpleFlatWindow::putUnderTitle(Container* content) {
  addChildAt(content, getChildIndex(backGroundContent()) + 1);
  if (!backgroundBlack) return;
  // Removing the cover first keeps the title's index correct; the cover then goes directly under
  // the title text and above the content.
  removeChild(backgroundBlack);
  addChildAt(backgroundBlack, getChildIndex(labelTitle));
}

void SimpleFlatWindowNew::buildFrame() {
  // The base frame has to exist first, because putUnderTitle looks up the background picture and
  // the title.
  SimpleFlatWindow::buildFrame();
  auto content = make<Container>();
  windowContainer = content;
  windowContainer->setPosition(142, 58);
  putUnderTitle(windowContainer);
}

}  // namespace game
