#pragma once
#include "engine/core/object.h"
#include "engine/core/signal.h"
#include "engine/display/display_object.h"

namespace engine {

// An easing function, from 0 to 1.
using Ease = float (*)(float);
namespace ease {
float linear(float t);
float quadIn(float t);
float quadOut(float t);
float quadInOut(float t);
float backOut(float t);  // overshoots and returns
}  // namespace ease

namespace detail {

// One animated property.
struct TweenTrack {
  const void* key = nullptr;  // identifies the property of the target; null for a free value
  float (*get)(void* target);
  std::function<void(float)> set;
  std::optional<float> from = {}, to = {};  // empty: the property's value when the tween begins
  bool taken = false;                       // a later tween animates the property now
};

class TweenRun final : public Registration {
 public:
  TweenRun(Owner& target, void* object, double seconds, double delay);
  TweenTrack& track(const void* key, float (*get)(void*), std::function<void(float)> set);
  void launch();  // called when everything is set
  bool advance(double seconds);
  void kill();
  static void killAll(const Owner& target);

  double seconds, delay;
  bool follows = false;  // runs after another step, so its start value is read when it begins
  Ease ease = ease::quadOut;
  Signal<> complete;

 private:
  ~TweenRun() override = default;
  void ownerEnded() override { kill(); }
  void begin();
  void yieldTo(const TweenRun& newer);
  void show(double passed);

  const Owner* target_ = nullptr;
  void* object_ = nullptr;
  TweenRun* nextOfTarget_ = nullptr;
  std::vector<TweenTrack> tracks_;
  double time_ = 0;
  bool begun_ = false, dead_ = false;
};

template <auto Get, auto Set>
inline constexpr char tweenProperty = 0;

}  // namespace detail

// Animates numeric properties of a target. Created by tween(), started at the end of the statement, ended
// with the target. A later tween of the same property replaces this one for that property.
//   tween(window, 0.25).alphaFrom(0).y(20).onComplete(this, &Shop::onShown);
//   tween(bubble, 0.2).scale(1.3).then(0.1).scale(1).then(1.5).y(-100);      // one step after another
//   tween(channel, 2).to<&Channel::volume, &Channel::setVolume>(0);          // any property
//   tween(this, 1).value(0, total, [=](float value) { showAmount(value); });
template <class T>
class Tween {
 public:
  Tween(T* target, double seconds, double start = 0, double end = 0, bool follows = false)
      : target_(target),
        run_(new detail::TweenRun(*target, target, seconds, start)),
        start_(start),
        end_(std::max(end, start + seconds)) {
    run_->follows = follows;
  }
  Tween(const Tween&) = delete;
  Tween& operator=(const Tween&) = delete;
  ~Tween() { run_->launch(); }

  template <auto Get, auto Set>
  Tween& to(float end) {
    return track<Get, Set>().to = end, *this;
  }
  template <auto Get, auto Set>
  Tween& from(float begin) {
    auto& track = this->track<Get, Set>();
    track.from = begin;
    if (!run_->follows) {  // shows the start value at once
      if (!track.to) track.to = track.get(target_);
      track.set(begin);
    }
    return *this;
  }
  template <class F>
  Tween& value(float from, float to, F set) {
    auto& track = run_->track(nullptr, nullptr, std::move(set));
    return track.from = from, track.to = to, *this;
  }

  Tween& x(float end) { return to<&DisplayObject::x, &DisplayObject::setX>(end); }
  Tween& y(float end) { return to<&DisplayObject::y, &DisplayObject::setY>(end); }
  Tween& width(float end) { return to<&DisplayObject::width, &DisplayObject::setWidth>(end); }
  Tween& height(float end) { return to<&DisplayObject::height, &DisplayObject::setHeight>(end); }
  Tween& alpha(float end) { return to<&DisplayObject::alpha, &DisplayObject::setAlpha>(end); }
  Tween& rotation(float end) { return to<&DisplayObject::rotation, &DisplayObject::setRotation>(end); }
  Tween& scaleX(float end) { return to<&DisplayObject::scaleX, &DisplayObject::setScaleX>(end); }
  Tween& scaleY(float end) { return to<&DisplayObject::scaleY, &DisplayObject::setScaleY>(end); }
  Tween& scale(float end) { return scaleX(end).scaleY(end); }
  Tween& xFrom(float begin) { return from<&DisplayObject::x, &DisplayObject::setX>(begin); }
  Tween& yFrom(float begin) { return from<&DisplayObject::y, &DisplayObject::setY>(begin); }
  Tween& alphaFrom(float begin) { return from<&DisplayObject::alpha, &DisplayObject::setAlpha>(begin); }
  Tween& scaleFrom(float begin) {
    return from<&DisplayObject::scaleX, &DisplayObject::setScaleX>(begin)
        .template from<&DisplayObject::scaleY, &DisplayObject::setScaleY>(begin);
  }

  Tween& ease(Ease ease) { return run_->ease = ease, *this; }
  Tween& delay(double seconds) { return run_->delay += seconds, start_ += seconds, end_ += seconds, *this; }
  template <class F>
  Tween& onComplete(F call) {
    return onComplete(target_, std::move(call));
  }
  template <class O, class F>
  Tween& onComplete(O* owner, F call) {
    return run_->complete.add(owner, std::move(call)), *this;
  }

  // A step that begins when all earlier steps have ended. Without properties it is a pause.
  Tween then(double seconds) { return Tween(target_, seconds, end_, end_, true); }
  template <class U>
  Tween<U> then(U* target, double seconds) {
    return Tween<U>(target, seconds, end_, end_, true);
  }
  // A step that begins together with this one.
  template <class U>
  Tween<U> with(U* target, double seconds) {
    return Tween<U>(target, seconds, start_, end_, run_->follows);
  }

 private:
  template <auto Get, auto Set>
  detail::TweenTrack& track() {
    T* target = target_;
    return run_->track(
        &detail::tweenProperty<Get, Set>,
        [](void* object) { return static_cast<float>((static_cast<T*>(object)->*Get)()); },
        [target](float value) { (target->*Set)(value); });
  }
  T* target_ = nullptr;
  detail::TweenRun* run_ = nullptr;
  double start_, end_;
};

template <class T>
Tween<T> tween(T* target, double seconds) {
  return Tween<T>(target, seconds);
}
template <class T>
Tween<T> tween(const Ref<T>& target, double seconds) {
  return Tween<T>(target.get(), seconds);
}

// Stops all tweens of the target where they are, without calling onComplete.
inline void killTweensOf(const Owner* target) { detail::TweenRun::killAll(*target); }

}  // namespace engine
