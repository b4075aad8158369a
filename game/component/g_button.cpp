/*
 * Ties the button's geometry to its default skin, and its feedback to state and touch events.
 * setSkin takes size and pivot from that skin, so the position has to be applied again afterwards;
 * setX and setY therefore keep the requested corner in wanted_. Scaling works around the centred
 * pivot, and layout fits the label.
 */
#include "game/component/g_button.h"

#include "engine/tween/tween.h"
#include "game/component/managers/resize_manager.h"
#include "game/constant/color_util.h"
#include "game/model/sound_model_locator.h"
#include "game/model/ui_model_locator.h"

namespace game {

GButton::GButton(Text label) : Button(std::move(label)) { minTouchWidth = minTouchHeight = 50; }

void GButton::setEnabled(bool enabled) {
  Button::setEnabled(enabled);
  showEnabled();
}

void GButton::showEnabled() { ColorUtil::showGray(this, !isEnabled() && !skin(Look::Disabled)); }

void GButton::setName(Text name) {
  Button::setName(name);
  UIModelLocator::instance().addUI(name, this);
}

void GButton::setSkin(Look look, Ref<DisplayObject> skin) {
  Button::setSkin(look, skin);
  // An image that arrives after the button was disabled replaces the grey.
  if (look == Look::Disabled && !isEnabled()) showEnabled();
  if (look != Look::Default || !skin) return;
  setPivot(skin->width() / 2, skin->height() / 2);
  setSize(skin->width(), skin->height());
  if (ResizeManager::hasResize(this)) return ResizeManager::refresh(this);
  setPosition(wanted_.x, wanted_.y);
}

Point GButton::styleOffset() const {
  const DisplayObject* skin = this->skin(Look::Default);
  bool isStyled = std::ranges::any_of(
      styleNames, [](Name name) { return name.text().find("style_button") != std::string_view::npos; });
  if (!skin || !isStyled) return {};
  // A skin of 172 by 69 gives (10, 10): setX(100) then puts the pivot at 100 + 86 - 10 = 176, the
  // centre of a box 152 wide that starts at 100.
  return {std::trunc((skin->width() - 152) / 2), std::trunc((skin->height() - 49) / 2)};
}

void GButton::setX(float x) {
  wanted_.x = x;
  Button::setX(x + pivotX() - styleOffset().x);
}
void GButton::setY(float y) {
  wanted_.y = y;
  Button::setY(y + pivotY() - styleOffset().y);
}

void GButton::layout() {
  Button::layout();
  TextRenderer* text = labelRenderer();
  if (!labelMargin || !text) return;
  Point size = text->measure();
  float room = width() - contentLayout().paddingLeft - contentLayout().paddingRight - 2 * *labelMargin;
  // With 100 free and a text 125 wide the scale is 0.8, and the text moves right by 12.5 to keep
  // its centre. Without the check of room, the scale could become zero or negative.
  float scale = size.x > room && room > 0 ? room / size.x : 1;
  text->setScale(scale);
  text->setPosition(text->x() + size.x * (1 - scale) / 2, text->y() + size.y * (1 - scale) / 2);
}

void GButton::onStateChanged(ButtonState state) {
  bool wasPressed = std::exchange(isPressed_, state == ButtonState::Down);
  if (skin(Look::Down)) return;
  if (state == ButtonState::Down && scaleMode) tween<DisplayObject>(this, 0.05).scale(initScale * 1.2f);
  if (state == ButtonState::Down) return;
  // A button disabled while pressed must still shrink back; one at rest keeps its scale.
  if (state == ButtonState::Disabled && !wasPressed) return;
  if (stage())
    tween<DisplayObject>(this, 0.05).scale(initScale);
  else
    setScale(initScale);  // initScale may still be changed by its style
}

void GButton::onTouchHandled(TouchPhase phase) {
  if (isEnabled() && phase == TouchPhase::Began)
    SoundModelLocator::instance().playSound(SoundType::SOUND_CLICK);
}

}  // namespace game
