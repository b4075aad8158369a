/*
 * Fades a target in from transparent or out from its present alpha, after killing tweens that
 * could still change it.
 */
#include "game/component/fade_effect.h"

#include "engine/tween/tween.h"

namespace game {

void FadeEffect::show(DisplayObject* target, std::function<void()> onComplete) {
  killTweensOf(target);
  // alphaFrom(0) ends at the alpha set here.
  target->setAlpha(1);
  tween(target, 0.25).alphaFrom(0).onComplete(std::move(onComplete));
}

void FadeEffect::hide(DisplayObject* target, std::function<void()> onComplete) {
  killTweensOf(target);
  tween(target, 0.15).alpha(0).onComplete(std::move(onComplete));
}

}  // namespace game
