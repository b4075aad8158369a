#include "game/component/note.h"

#include "engine/app/application.h"
#include "engine/tween/tween.h"
#include "game/component/free_place.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

constexpr i64 READ = 4000;        // milliseconds for which a line stands
constexpr i64 GLANCE = 250;       // until the note looks again whether it covers something
constexpr float SMALLER = 0.85f;  // where the view is full
constexpr float WIDEST = 900, LINE = 22, BESIDE = 12, ABOVE = 4;

}  // namespace

Note::Note() : ground_(addPanel({}, Panel::Plate)) {
  setTouchable(false);
  for (GLabel*& label : labels_)
    label = addLabel({0, 0, WIDEST, LINE}, {},
                     {.color = Ink::BRIGHT,
                      .align = Align::Center,
                      .size = 16,
                      .bold = true,
                      .html = true,
                      .shrinks = true});
}

void Note::tell(const Text& subject, const Text& markup) {
  const auto same = std::ranges::find(lines_, subject, &Line::subject);
  if (same != lines_.end()) {
    *same = {subject, markup};
  } else {
    if (lines_.size() == MOST) lines_.erase(std::ranges::min_element(lines_, {}, &Line::until));
    lines_.push_back({subject, markup});
  }
  Application::runWhenActive(this, [this] {  // nobody reads it before
    for (Line& line : lines_)
      if (line.until == 0) line.until = Clock::millis() + READ;
    setTimeout(this, READ, &Note::refresh);
    refresh();
  });
}

bool Note::tells(const Text& subject) const {
  return std::ranges::count(lines_, subject, &Line::subject) > 0;
}

void Note::clear() {
  lines_.clear();
  refresh();
}

void Note::refresh() {
  std::erase_if(lines_, [](const Line& line) { return line.until != 0 && line.until <= Clock::millis(); });
  if (lines_.empty()) return removeFromParent();
  float width = 0;
  for (std::size_t i = 0; i < MOST; ++i) {
    labels_[i]->setText(i < lines_.size() ? lines_[i].markup : Text());
    labels_[i]->validate();
    width = std::max(width, labels_[i]->width());
  }
  width += 2 * BESIDE;
  for (std::size_t i = 0; i < MOST; ++i) {
    labels_[i]->setPosition((width - WIDEST) / 2, ABOVE + LINE * static_cast<float>(i));
    labels_[i]->validate();
  }
  const float middle = x() + ground_->width() / 2;
  ground_->setSize(width, 2 * ABOVE + LINE * static_cast<float>(lines_.size()));
  const bool isNew = !stage();
  setX(isNew ? (StageManager::width() - width) / 2 : middle - width / 2);
  if (isNew) setY(0);
  LayerManager::addToLayer(this, LayerManager::LAYER_NAME_TIP);
  makeWay();
  if (isNew) tween(this, 0.25).alphaFrom(0).alpha(1);
}

void Note::makeWay() {
  clearTimer(std::exchange(glance_, 0));
  if (!stage()) return;
  glance_ = setTimeout(this, GLANCE, &Note::makeWay);
  if (!stage()->touches().empty()) return;  // what the player drags passes below it
  const Point size{ground_->width(), ground_->height()};
  FreePlace place = freePlace({x(), y(), size.x, size.y}, this);
  float scale = 1;
  if (place.covers > 0) {
    const FreePlace smaller = freePlace({x(), y(), size.x * SMALLER, size.y * SMALLER}, this);
    if (smaller.covers < place.covers) place = smaller, scale = SMALLER;
  }
  setScale(scale);
  setPosition(place.at.x, place.at.y);
}

}  // namespace game
