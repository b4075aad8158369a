/*
 * Operations that call a function, wait, run members together or tween a display object. run()
 * begins the work and result() ends it; end() then clears the timer, the tweens or the members
 * still running, also after a halt.
 */
#include "framework/operation/steps.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/tween/tween.h"

namespace framework {

void FunctionOper::run() {
  guarded([this] { call_(); });
  result();
}

void DelayOper::run() {
  timer_ = setTimeout(this, static_cast<i64>(seconds_ * 1000), [this] { result(); });
}
void DelayOper::end(const Value&) { clearTimer(std::exchange(timer_, 0)); }

void GroupOper::run() {
  auto members = members_;
  // Set before the first member starts, because a member may end within execute() and count down
  // at once.
  open_ = members.size();
  if (members.empty()) return result();
  // After a restart the step is RUN again, so the number of the run is compared too.
  const u32 run = ++runs_;
  for (auto& member : members) {
    if (step() != RUN || run != runs_) return;  // a member has halted or restarted the group
    member->addEventListener(OPERATION_COMPLETE, this, &GroupOper::onMemberEnded);
    member->addEventListener(OPERATION_ERROR, this, &GroupOper::onMemberEnded);
    member->execute();
  }
}
void GroupOper::onMemberEnded() {
  // A failed member counts like a completed one: of three members, the third to end completes the
  // group.
  if (--open_ == 0) result();
}
// After completion open_ is 0, so members that reported completion at their start may go on
// running.
void GroupOper::end(const Value&) {
  for (auto& member : members_)
    if (member->step() == RUN && open_ > 0) member->halt();
}

namespace {
using Ends = TweenToOper::Ends;
constexpr struct {
  std::optional<float> Ends::*end;
  float (DisplayObject::*get)() const;
  void (DisplayObject::*set)(float);
} TWEENED[] = {{&Ends::x, &DisplayObject::x, &DisplayObject::setX},
               {&Ends::y, &DisplayObject::y, &DisplayObject::setY},
               {&Ends::width, &DisplayObject::width, &DisplayObject::setWidth},
               {&Ends::height, &DisplayObject::height, &DisplayObject::setHeight},
               {&Ends::scaleX, &DisplayObject::scaleX, &DisplayObject::setScaleX},
               {&Ends::scaleY, &DisplayObject::scaleY, &DisplayObject::setScaleY},
               {&Ends::rotation, &DisplayObject::rotation, &DisplayObject::setRotation},
               {&Ends::alpha, &DisplayObject::alpha, &DisplayObject::setAlpha}};
}  // namespace

// The tween belongs to the operation, so that halting the operation does not stop other tweens of the same
// object.
void TweenToOper::run() {
  Tween move(this, seconds_);
  // Start values are read now, not at creation, so a queued tween begins where the one before it
  // left the object. Properties without an end value are left alone.
  for (const auto& property : TWEENED)
    if (auto end = ends_.*property.end)
      move.value((target_->*property.get)(), *end,
                 [target = target_, set = property.set](float value) { (target->*set)(value); });
  move.onComplete([this] { result(); });
}
void TweenToOper::end(const Value&) { killTweensOf(this); }

}  // namespace framework
