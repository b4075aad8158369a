/*
 * Displays queued server announcements for five seconds each, and a tip that is visible while the
 * assistant is active. The front of the queue is the announcement on display and is removed only
 * when its time is over, so a queue of one means that nothing was showing before. Logging out
 * empties the queue.
 */
#include "game/module/home/faceui/announce.h"

#include "engine/tween/tween.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/module/home/faceui/face_menu.h"

namespace game {
namespace {

constexpr float WIDTH = 560, HEIGHT = 34;
constexpr i64 READING_TIME = 5000;
constexpr std::size_t MOST_WAITING = 20;

}  // namespace

Announce::Announce() {
  setTouchable(false);
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  line_ = addGroup({0, 66}, {.hidden = true});  // below the marquee
  plate_ = line_->addImage({0, 0, WIDTH, HEIGHT}, "announce_bg", {.grid = Rect{16, 10, 28, 16}});
  text_ = line_->addLabel({10, 0, WIDTH - 20, HEIGHT}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .html = true});
  NResponder::add(ApplicationCMD::ADD_ANNOUNCE, this, &Announce::addText);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Announce::forget);
}

void Announce::forget() {
  // The timer must stop before the queue is emptied, since its handler removes the front element
  // without checking.
  clearTimer(std::exchange(reading_, 0));
  texts_.clear();
  text_->setText({});
  showNext();
}

void Announce::addText(const Text& text) {
  if (text.empty()) return;
  // At most 21 are kept, one on display and 20 waiting. When another arrives, the oldest waiting
  // one is dropped.
  if (texts_.size() > MOST_WAITING) texts_.erase(texts_.begin() + 1);  // the first one is being displayed
  texts_.push_back(text);
  if (texts_.size() == 1) showNext();
}

void Announce::showNext() {
  line_->setVisible(!texts_.empty());
  if (texts_.empty()) return;
  text_->setText(texts_.front());
  // The plate grows with wrapped text: a text height of 44 gives 54, while a single short line
  // keeps 34.
  plate_->setHeight(std::max(HEIGHT, text_->Aheight() + 10));
  tween(line_, 0.3).alphaFrom(0);
  read();
}

void Announce::setVisible(bool isVisible) {
  // Compared before the base class changes the state. Hiding stops the timer, and showing again
  // grants the current announcement its full time.
  const bool hasChanged = isVisible != visible();
  Group::setVisible(isVisible);
  if (hasChanged && !texts_.empty()) read();
}

void Announce::read() {
  clearTimer(std::exchange(reading_, 0));
  if (!visible()) return;
  reading_ = setTimeout(this, READING_TIME, [this] {
    texts_.pop_front();
    showNext();
  });
}

AutoAssistTip::AutoAssistTip() {
  viewPort = Rect{0, 0, 300, 44};
  plate_ = addGroup({0, 106}, {.hidden = true});  // below the announcements
  plate_->addPictureButton({}, "assist_tip", [] { openFace(WindowType::WINDOW_AUTOASSIST_SET); });
  // The label lies on the button and ignores touches, so that they reach the button.
  plate_
      ->addLabel({24, 0, 252, 44}, "face.assisting",
                 {.style = Looks::SMALL, .align = Align::Center, .shrinks = true})
      ->setTouchable(false);
  assistant().bind(assistant().isAutoAssistOpened, plate_, &Group::setVisible);
}

}  // namespace game
