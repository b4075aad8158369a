/*
 * Keeps a short list of lines and shows them on a plate that moves out of the way of other views.
 * Each change goes through refresh, which drops expired lines, places the note and sets a timer
 * for its next run, so the note keeps checking until the list is empty and it removes itself.
 * makeWay tries the forms and picks a place; arrange lays out the labels for one form. A line's
 * time starts only when it is shown.
 */
#include "game/component/note.h"

#include "engine/app/application.h"
#include "engine/tween/tween.h"
#include "game/component/free_place.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

constexpr i64 READ = 4000;   // milliseconds for which a line stands
constexpr i64 GLANCE = 100;  // until the note looks again whether it covers something

}  // namespace

Note::Note() : ground_(addPanel({}, Panel::Plate)) {
  setTouchable(false);
  for (GLabel*& label : labels_)
    label = addLabel({}, {},
                     {.color = Ink::BRIGHT, .align = Align::Center, .size = 16, .bold = true, .html = true});
}

void Note::tell(const Text& subject, const Text& markup) {
  const auto same = std::ranges::find(lines_, subject, &Line::subject);
  if (same != lines_.end()) {
    *same = {subject, markup};
  } else {
    if (lines_.size() == MOST) lines_.erase(lines_.begin());
    lines_.push_back({subject, markup});
  }
  refresh();
}

bool Note::tells(const Text& subject) const {
  return std::ranges::count(lines_, subject, &Line::subject) > 0;
}

void Note::clear() {
  lines_.clear();
  refresh();
}

void Note::refresh() {
  // Ends the pending run first; otherwise each call of tell would start another chain of timers.
  clearTimer(std::exchange(glance_, 0));
  if (!Application::isActive()) return Application::runWhenActive(this, &Note::refresh);  // nobody reads it
  const i64 now = Clock::millis();
  std::erase_if(lines_, [=](const Line& line) { return line.until != 0 && line.until <= now; });
  if (lines_.empty()) return removeFromParent();
  glance_ = setTimeout(this, GLANCE, &Note::refresh);
  const bool isNew = !stage();
  // The middle of the upper edge is kept rather than the corner, so a note whose width changes
  // stays centred on the same spot.
  const Point top = isNew ? Point{StageManager::width() / 2, 0} : Point{x() + ground_->width() / 2, y()};
  if (isNew) LayerManager::addToLayer(this, LayerManager::LAYER_NAME_TIP);
  const auto isDown = [](const Touch& touch) { return touch.phase != TouchPhase::Hover; };  // a mouse hovers
  if (isNew || std::ranges::none_of(stage()->touches(), isDown))  // what the player drags passes below it
    makeWay(top);
  else
    arrange(*form_);
  for (std::size_t i = 0; i < lines_.size(); ++i) {
    i64& until = lines_[i].until;
    // Only lines that fit the form run down. With room for one, the first gets now + 4000 while
    // the second stays at 0 and starts once the first is gone. A line that loses its place gets
    // its full time again later.
    until = i >= form_->lines ? 0 : until != 0 ? until : now + READ;
  }
  if (isNew) tween(this, 0.25).alphaFrom(0).alpha(1);
}

void Note::makeWay(Point top) {
  FreePlace best{{}, std::numeric_limits<float>::max()};
  for (const Form& form : FORMS) {
    const Point size = arrange(form);
    const FreePlace place = freePlace({top.x - size.x / 2, top.y, size.x, size.y}, this);
    // Only a strictly better place wins, so among equals the earlier, roomier form stays.
    if (place.covers < best.covers) best = place, form_ = &form;
    if (place.covers == 0) break;
  }
  // The loop leaves the labels in the form tried last, so the chosen one is laid out again.
  arrange(*form_);
  setPosition(best.at.x, best.at.y);
}

Point Note::arrange(const Form& form) {
  constexpr float BESIDE = 12, ABOVE = 4;
  const std::size_t count = std::min(form.lines, lines_.size());
  float width = 0, bottom = ABOVE;
  // Runs over all labels, so that those without a line lose their old text.
  for (std::size_t i = 0; i < MOST; ++i) {
    GLabel& label = *labels_[i];
    label.setText(i < count ? lines_[i].markup : Text());
    label.setWordWrap(false);  // measured anew, since it may have been narrower
    label.setMaxWidth(form.width);
    label.validate();
    width = std::max(width, label.width());
  }
  width += 2 * BESIDE;
  for (std::size_t i = 0; i < count; ++i) {
    // Centres a field of the form's width on the plate: at 900 and a plate of 324 it starts at
    // -288, and its middle is at 162.
    labels_[i]->setPosition((width - form.width) / 2, bottom);
    labels_[i]->validate();
    bottom += labels_[i]->height();
  }
  const Point size{width, bottom + ABOVE};
  ground_->setSize(size.x, size.y);
  return size;
}

}  // namespace game
