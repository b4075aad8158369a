#pragma once
#include "engine/display/container.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// How the guide points at something.
struct Pointing {
  Text tip = {};      // empty: no bubble
  i32 direction = 1;  // where the arrow stands: 1 right of it, 2 left, 3 below, 4 above
  Point offset = {};
  bool hasModal = false;  // all else is darkened
  float alpha = 0.7f;
};

class TacticsGuide;
class TutorialTip;

// The guide that lies over everything: an arrow with a bubble, and two locks that take every touch.
class TutorialModal final : public Object {
 public:
  static TutorialModal& instance() { return SingletonFactory<TutorialModal>(); }
  TutorialModal();
  ~TutorialModal() override;

  void pointTarget(DisplayObject* target, const Pointing& how = {});
  void pointBounds(const Rect& bounds, const Pointing& how = {});
  void hide();  // the dark lock stays
  bool isMask = false;
  bool isPointingAt(const DisplayObject* target) const { return target && target_.get() == target; }
  Signal<> dismissed;  // by a tap where the guide shows nothing

  void lockStage();
  void unlockStage();
  void lockStageBlack();
  void unlockStageBlack();

  void showTacticsGuide(i32 type, std::function<void()> onEnd);
  void hideTactics();

 private:
  void tryPointing();
  void follow();
  Rect targetBounds() const;
  void draw(Rect bounds, const Pointing& how);
  void onStageTouch(TouchEvent& event);
  void forgetTarget();

  Weak<DisplayObject> target_;
  Pointing how_;
  Rect drawn_;
  int tries_ = 0;
  Lifetime pointing_{*this};  // of what waits for the target or watches it
  Ref<Container> mask_, lock_, blackLock_;
  Ref<TutorialTip> tutorialTip;
  Ref<TacticsGuide> tactics_;
};

}  // namespace game
