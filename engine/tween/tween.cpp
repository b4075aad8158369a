#include "engine/tween/tween.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"

namespace engine {

namespace ease {
float linear(float t) { return t; }
float quadIn(float t) { return t * t; }
float quadOut(float t) { return t * (2 - t); }
float quadInOut(float t) { return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); }
float backOut(float t) {
  constexpr float OVERSHOOT = 1.70158f;
  t -= 1;
  return t * t * ((OVERSHOOT + 1) * t + OVERSHOOT) + 1;
}
}  // namespace ease

namespace detail {
namespace {

// All running tweens, in the order in which they were created. Listens for frames only while there are any.
struct Tweens : Owner {
  std::vector<TweenRun*> running;
  std::unordered_map<const Owner*, TweenRun*> byTarget;
  bool listening = false;

  void onFrame(double seconds) {
    std::size_t count = running.size(), kept = 0;  // tweens created during this frame start with the next one
    for (std::size_t i = 0; i < count; ++i) {
      TweenRun* run = running[i];
      if (run->advance(seconds)) running[kept++] = run;
    }
    running.erase(running.begin() + static_cast<std::ptrdiff_t>(kept),
                  running.begin() + static_cast<std::ptrdiff_t>(count));
    listen(!running.empty());
  }
  void listen(bool on) {
    if (listening == on) return;
    listening = on;
    if (on)
      frameSignal().add(this, &Tweens::onFrame);
    else
      frameSignal().remove(this, &Tweens::onFrame);
  }
};
Tweens& tweens() {
  static auto* state = new Tweens;
  return *state;
}

}  // namespace

TweenRun::TweenRun(Owner& target, void* object, double seconds, double delay)
    : seconds(seconds), delay(delay), target_(&target), object_(object) {
  joinOwner(target);
  TweenRun*& first = tweens().byTarget[&target];
  nextOfTarget_ = std::exchange(first, this);
  tweens().running.push_back(this);
  tweens().listen(true);
}

TweenTrack& TweenRun::track(const void* key, float (*get)(void*), std::function<void(float)> set) {
  if (key)
    for (TweenTrack& track : tracks_)
      if (track.key == key) return track;
  return tracks_.emplace_back(TweenTrack{key, get, std::move(set)});
}

void TweenRun::launch() {
  if (delay <= 0 && !dead_) begin();
}

void TweenRun::begin() {
  begun_ = true;
  for (TweenRun *other = tweens().byTarget[target_], *next; other; other = next) {
    next = other->nextOfTarget_;
    if (other != this && other->begun_) other->yieldTo(*this);
  }
  for (TweenTrack& track : tracks_) {
    if (!track.from) track.from = track.get(object_);
    if (!track.to) track.to = track.get(object_);
  }
}

void TweenRun::yieldTo(const TweenRun& newer) {
  bool lost = false, left = false;
  for (TweenTrack& track : tracks_) {
    auto same = [&](const TweenTrack& other) { return track.key && other.key == track.key; };
    if (std::any_of(newer.tracks_.begin(), newer.tracks_.end(), same)) track.taken = lost = true;
    left |= !track.taken;
  }
  if (lost && !left) kill();
}

void TweenRun::kill() {
  leaveOwner();
  if (std::exchange(dead_, true)) return;
  auto first = tweens().byTarget.find(target_);
  TweenRun** link = &first->second;
  while (*link != this) link = &(*link)->nextOfTarget_;
  *link = nextOfTarget_;
  if (!first->second) tweens().byTarget.erase(first);
}

void TweenRun::killAll(const Owner& target) {
  auto first = tweens().byTarget.find(&target);
  for (TweenRun *run = first == tweens().byTarget.end() ? nullptr : first->second, *next; run; run = next) {
    next = run->nextOfTarget_;
    run->kill();
  }
}

// Returns false when the tween has ended; the object is deleted then.
bool TweenRun::advance(double step) {
  time_ += step;
  if (!dead_ && time_ >= delay) guarded([&] { show(time_ - delay); });
  if (!dead_) return true;
  delete this;
  return false;
}

void TweenRun::show(double passed) {
  if (!begun_) begin();
  bool over = passed >= seconds;
  float share = over ? 1 : ease(static_cast<float>(passed / seconds));
  for (std::size_t i = 0; i < tracks_.size() && !dead_; ++i)  // a setter may end the tween
    if (const TweenTrack& track = tracks_[i]; !track.taken)
      track.set(over ? *track.to : *track.from + (*track.to - *track.from) * share);
  if (!over || dead_) return;
  kill();
  complete();
}

}  // namespace detail
}  // namespace engine
