/*
 * Joins a text to a button: a tap on the label plays the click and dispatches TRIGGERED on the
 * button itself, so the button's listeners serve both.
 */
#include "game/component/caption.h"

#include "game/component/g_button.h"
#include "game/component/g_label.h"
#include "game/model/sound_model_locator.h"

namespace game {

GLabel* addCaption(Parts& view, GButton* button, const Rect& at, Words says, const LabelLook& look) {
  GLabel* caption = view.addLabel(at, says, look);
  caption->addEventListener(TOUCH, button, [button, caption](TouchEvent& event) {
    if (!button->isEnabled()) return;
    if (event.getTouch(caption, TouchPhase::Began))
      SoundModelLocator::instance().playSound(SoundType::SOUND_CLICK);
    const Touch* touch = event.getTouch(caption, TouchPhase::Ended);
    // A finger that has left the text before lifting triggers nothing.
    if (touch && caption->hitTest(touch->location(caption))) button->dispatchEventWith(TRIGGERED);
  });
  return caption;
}

}  // namespace game
