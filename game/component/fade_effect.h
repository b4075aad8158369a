#pragma once
#include <functional>

#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// An animation with which a window opens or closes. Calls onComplete at its end.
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
