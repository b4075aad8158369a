#pragma once
#include "engine/display/container.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// Options for pointing at a target.
struct Pointing {
  Text tip = {};      // empty: no bubble
  i32 direction = 1;  // position of the arrow: 1 right, 2 left, 3 below, 4 above the target
  Point offset = {};
  bool hasModal = false;  // darkens everything else
  float alpha = 0.7f;
};

class TacticsGuide;
class TutorialTip;

// The tutorial's overlay: an arrow with a bubble, and two layers that block touches.
class TutorialModal final : public Object {
 public:
  static TutorialModal& instance() { return SingletonFactory<TutorialModal>(); }
  TutorialModal();
  ~TutorialModal() override;

  void pointTarget(DisplayObject* target, const Pointing& how = {});
  void pointBounds(const Rect& bounds, const Pointing& how = {});
  void hide();  // keeps the dark layer
  bool isMask = false;
  bool isDark(Point global) const;  // with a mask, everywhere but on the target
  bool isPointingAt(const DisplayObject* target) const { return target && target_.get() == target; }
  Signal<> dismissed;  // emitted by a tap while it does not point at anything

  void lockStage();
  void unlockStage();
  void lockStageBlack();
  void unlockStageBlack();

  void showTacticsGuide(i32 type, std::function<void()> onEnd);
  void hideTactics();

 private:
  void tryPointing();
  void holdStill(Event& event);
  void follow();
  bool isCovered() const;
  Rect targetBounds() const;
  void draw(Rect bounds, const Pointing& how);
  void onStageTouch(TouchEvent& event);
  void forgetTarget();

  Weak<DisplayObject> target_;
  Pointing how_;
  Rect drawn_;
  int tries_ = 0;
  Lifetime pointing_{*this};  // owner of timers and listeners for the current target
  Ref<Container> mask_, lock_, blackLock_;
  Ref<TutorialTip> tutorialTip;
  Ref<TacticsGuide> tactics_;
};

}  // namespace game
