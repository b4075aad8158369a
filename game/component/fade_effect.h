#pragma once
#include <functional>

#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// How a window appears and disappears. Each calls onComplete when its motion has ended.
class IEffect : public Object {
 public:
  virtual void show(DisplayObject* target, std::function<void()> onComplete) = 0;
  virtual void hide(DisplayObject* target, std::function<void()> onComplete) = 0;
};

class FadeEffect final : public IEffect {
 public:
  void show(DisplayObject* target, std::function<void()> onComplete) override;
  void hide(DisplayObject* target, std::function<void()> onComplete) override;
};

}  // namespace game
