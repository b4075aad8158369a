/*
 * Draws the frame of a dialog and centres it on the stage. buildFrame() creates the panel, the
 * title bar and the close button, and openFrame() then fills in the title and the position. The
 * setters for the title and the button may be called earlier, as they check whether their part
 * exists. Closing by a tap outside is a single choice that also decides the button's visibility
 * and the window's record.
 */
#include "game/component/dialog_flat.h"

#include "engine/text/text_field.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"

namespace game {

constexpr float CORNER = 50;  // space for the close button in the title bar

DialogFlat::DialogFlat(DialogOptions options)
    : TextureWindow(
          {std::move(options.textures), options.textureID, options.releasesTextures, options.closesOutside}),
      m_width(options.width),
      m_height(options.height),
      m_title(options.title.text()) {}

DialogFlat::~DialogFlat() = default;

void DialogFlat::buildFrame() {
  auto width = static_cast<float>(m_width), height = static_cast<float>(m_height);
  background = addImage({0, 0, width, height}, "dialog_bg", {.grid = Rect{30, 30, 33, 33}});
  background2 = addIcon({0, 0, width, height});
  background2->setVisible(false);

  auto* bar = addGroup({});
  banner = bar;
  bar->addImage({0, 0, width, 49}, "dialog_topbar", {.grid = Rect{25, 0, 532, 49}});
  // The inner strip is at most 582 wide and centred: in a window of 800 it begins at 109.
  i32 middle = std::min(m_width, 582);
  bar->addImage({static_cast<float>((m_width - middle) / 2), 0, static_cast<float>(middle), 49},
                "dialog_topbar2");
  for (auto& cloud : clouds_) cloud = bar->addImage({}, "dialog_cloud");
  // Mirrored, this cloud reaches to the left from its x, so setTitle() places it by its right
  // edge.
  clouds_[0]->setScaleX(-1);

  closeBtn = leadsOut(addPictureButton({}, "dialog_closeBtn", &DialogFlat::closeDialog));
  closeBtn->setName("btn_windowClose_" + std::to_string(windowID));
  closeBtn->setPosition(width - closeBtn->width() - 10, 10);
  titleLabel = addLabel({CORNER, 7, width - 2 * CORNER}, {},
                        {.style = StyleManager::STYLE_BLACK_30,
                         .color = ColorUtil::WHITE,
                         .align = Align::Center,
                         .shrinks = true});
  // Needs the close button to exist, since it also shows or hides it. Without an option the size
  // decides: 544 by 377 closes outside, 800 by 377 does not.
  setTouchOutsideToClose(closesOutside.value_or(m_width < 800 && m_height < 600));
  // The title may be wider than the frame. A touch outside the frame counts as one beside the window.
  addEventListener(TOUCH, this, [this, frame = Rect{0, 0, width, height}](TouchEvent& event) {
    const Touch* touch = event.getTouch(this, TouchPhase::Ended);
    const bool isBeside =
        touch && !frame.contains(touch->location(this)) && dynamic_cast<TextField*>(touch->target.get());
    if (isBeside && m_touchOutsideToClose) hide();
  });
}

void DialogFlat::openFrame() {
  setTitle(m_title);
  // The viewport is in the window's own units and must be scaled: 1000 at a scale of 0.5 takes 500
  // of the stage.
  const Point size = viewPort ? Point{viewPort->width * scaleX(), viewPort->height * scaleY()}
                              : Point{width(), height()};  // these already include the scale
  setPosition((StageManager::width() - size.x) * 0.5f, (StageManager::height() - size.y) * 0.5f);
}

void DialogFlat::setTitle(Text title) {
  m_title = std::move(title);
  if (!titleLabel) return;
  titleLabel->setText(m_title);
  // Lays the label out at once, because bounds() below must measure the new text.
  titleLabel->validate();
  // Adds a cloud ornament on either side of the title if there is space.
  constexpr float GAP = 18;
  Rect place = titleLabel->bounds(this);
  clouds_[0]->setX(place.x - GAP);
  clouds_[1]->setX(place.right() + GAP);
  // The title is centred, so checking the left side is enough. With a cloud 60 wide, the text has
  // to begin at 128 or further right.
  bool hasRoom = !m_title.empty() && place.x - GAP - clouds_[1]->width() >= CORNER;
  for (GImage* cloud : clouds_) cloud->setVisible(hasRoom);
}

void DialogFlat::setIsEnabledOfClose(bool enabled) {
  m_isEnabledOfClose = enabled;
  if (closeBtn) closeBtn->setEnabled(enabled);
}

void DialogFlat::setIsShowOfClose(bool shown) {
  if (closeBtn) closeBtn->setVisible(shown);
}

void DialogFlat::setTouchOutsideToClose(bool closes) {
  m_touchOutsideToClose = closes;
  // This overrides an earlier setIsShowOfClose().
  if (closeBtn) closeBtn->setVisible(!closes);
  if (ViewData* record = WindowManager::getWindowData(windowID)) record->modalAutoHide = closes;
}

}  // namespace game
