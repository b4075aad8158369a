#include "engine/controls/control.h"

#include "engine/controls/lock.h"
#include "engine/core/errors.h"
#include "engine/display/stage.h"

namespace engine {
namespace {

// Controls that need validation before the next frame. Entries are cleared but not moved while a validation
// runs, so that indices stay valid.
struct Queue : Owner {
  struct Turn {
    int depth, place;
    Control* control = nullptr;
    bool operator<(const Turn& other) const {
      return std::pair(depth, place) < std::pair(other.depth, other.place);
    }
  };
  std::vector<Control*> waiting;
  std::vector<Turn> round;  // reuses its memory
  int runs = 0;             // number of running validations
  void run() { Control::validateAll(); }
};
Queue& queue() {
  static auto* state = new Queue;
  return *state;
}

struct Lock {
  u32 number;
  bool enables;  // what setEnabled() has said last
};
// Few controls are ever locked, and only for a short time.
std::map<const Control*, Lock>& locks() {
  static auto* all = new std::map<const Control*, Lock>;
  return *all;
}

int depthOf(const DisplayObject* object) {
  int depth = 0;
  while ((object = object->parent())) ++depth;
  return depth;
}

}  // namespace

Control::Control() = default;
Control::~Control() {
  if (queued_ >= 0) queue().waiting[static_cast<std::size_t>(queued_)] = nullptr;
  locks().erase(this);
}

void Control::invalidate(int kinds) {
  if ((invalid_ & kinds) == kinds) return;
  invalid_ |= static_cast<u8>(kinds);
  if (stage() && !validating_) enqueue();
}

void Control::enqueue() {
  changed();
  if (queued_ >= 0) return;
  auto& waiting = queue().waiting;
  // Removes entries of destroyed controls. Normally validation does it, but in the background there are no
  // frames.
  if (waiting.size() == waiting.capacity() && queue().runs == 0) {
    std::erase(waiting, nullptr);
    for (std::size_t at = 0; at < waiting.size(); ++at) waiting[at]->queued_ = static_cast<int>(at);
  }
  queued_ = static_cast<int>(waiting.size());
  waiting.push_back(this);
}

void Control::onAddedToStage() {
  stage()->beforeFrame.add(&queue(), &Queue::run);
  if (invalid_) enqueue();
}

// Validates parents first, because they set the sizes of their children. A child that changes its size
// invalidates its parent again for the next round. A layout that does not converge continues in the next
// frame.
void Control::validateAll() {
  Queue& all = queue();
  constexpr int ROUNDS = 10;
  ++all.runs;
  for (int i = 0; i < ROUNDS && !all.waiting.empty(); ++i) {
    auto round = std::move(all.round);
    round.clear();
    for (Control* control : all.waiting)
      if (control) round.push_back({depthOf(control), control->queued_, control});
    std::sort(round.begin(), round.end());
    for (const auto& [depth, place, control] : round) {
      Control*& entry = all.waiting[static_cast<std::size_t>(place)];
      if (!entry) continue;  // the control was destroyed
      entry = nullptr;
      control->queued_ = -1;
      if (control->stage()) guarded([&, control = control] { control->validate(); });
    }
    all.round = std::move(round);
    std::erase(all.waiting, nullptr);
    for (std::size_t at = 0; at < all.waiting.size(); ++at) all.waiting[at]->queued_ = static_cast<int>(at);
  }
  --all.runs;
}

void Control::validateChildren(const Container& container) {
  for (std::size_t i = 0; i < container.children().size(); ++i)
    if (auto* control = dynamic_cast<Control*>(container.children()[i].get())) control->validate();
}

void Control::validate() {
  if (validating_ || isDisposed()) return;
  struct Pass {
    explicit Pass(Control& control) : keep(&control) { control.validating_ = true; }
    ~Pass() {
      keep->validating_ = false;
      keep->current_ = 0;
      if (keep->invalid_ && keep->stage()) keep->enqueue();  // continues in the next frame
    }
    Ref<Control> keep;
  };
  if (!invalid_) return;
  Pass pass(*this);
  if (!std::exchange(initialized_, true)) initialize();
  constexpr int PASSES = 4;  // a layout may change its own input, for example the height of wrapped text
  for (int i = 0; i < PASSES && invalid_ && !isDisposed(); ++i) {
    current_ = std::exchange(invalid_, 0);
    draw();
  }
}

void Control::draw() {
  if (isInvalid(INVALID_DATA | INVALID_STYLE)) commitData();
  Point content = measure();
  auto decide = [](float set, float content, float min, float max) {
    return std::isnan(set) ? std::clamp(content, min, std::max(min, max)) : set;
  };
  Point size{decide(set_.x, content.x, min_.x, max_.x), decide(set_.y, content.y, min_.y, max_.y)};
  bool resized = size != size_;
  size_ = size;
  layout();
  changed();
  if (!resized) return;
  if (auto* outer = dynamic_cast<Control*>(parent())) outer->childResized(this);
  dispatchEventWith(RESIZE);
}

void Control::resetSize(float& field, float value) {
  if (field == value || (std::isnan(field) && std::isnan(value))) return;
  field = value;
  invalidate(INVALID_SIZE);
}

void Control::replacePart(Ref<DisplayObject>& part, Ref<DisplayObject> picture, int index) {
  if (part == picture) return;
  if (part) part->removeFromParent();
  part = std::move(picture);
  if (part) addChildAt(part, index);
  invalidate(INVALID_SIZE);
}

u32 lock(Control& control) {
  static u32 count = 0;
  if (const auto held = locks().find(&control); held != locks().end()) return held->second.number;
  const bool isEnabled = control.isEnabled();
  control.setEnabled(false);
  locks()[&control] = {++count, isEnabled};
  return count;
}

void unlock(Control& control, u32 lock) {
  const auto held = locks().find(&control);
  if (held == locks().end() || (lock != 0 && lock != held->second.number)) return;
  const bool enables = held->second.enables;
  locks().erase(held);
  control.setEnabled(enables);
}

void Control::setEnabled(bool enabled) {
  if (const auto held = locks().find(this); held != locks().end()) {
    held->second.enables = enabled;
    return;
  }
  if (!assign(enabled_, enabled, INVALID_STYLE) || enabled || !stage() || !stage()->isTouched(*this)) return;
  const auto parts = children();  // copied: listeners may change the children
  for (const auto& part : parts) stage()->endPresses(*part);
}

DisplayObject* Control::hitTest(Point local) {
  if (!visible() || !touchable() || !hitsClip(local)) return nullptr;
  if (DisplayObject* part = Container::hitTest(local)) return enabled_ ? part : this;
  return touchArea().contains(local) ? this : nullptr;
}

Rect Control::touchArea() const {
  float x = std::max(0.f, minTouchWidth - width()) / 2, y = std::max(0.f, minTouchHeight - height()) / 2;
  return {-x, -y, width() + 2 * x, height() + 2 * y};
}

}  // namespace engine
