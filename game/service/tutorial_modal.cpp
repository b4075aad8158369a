#include "game/service/tutorial_modal.h"

#include "game/base/pending.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

void lockWith(Ref<Container>& lock, float alpha) {
  if (!lock) lock = StageManager::createStageModalBlocker({}, 0x000000, alpha);
  LayerManager::addToLayer(lock, LayerManager::LAYER_NAME_TIP);
}

void unlock(Ref<Container>& lock) {
  if (lock) std::exchange(lock, nullptr)->removeFromParent(true);
}

}  // namespace

void TutorialModal::pointTarget(DisplayObject* target, const Pointing& how) {
  pending("TutorialModal.pointTarget", {Value::box(Ref<DisplayObject>(target)), Value::box(how)});
}

void TutorialModal::pointBounds(const Rect& bounds, const Pointing& how) {
  pending("TutorialModal.pointBounds", {Value::box(bounds), Value::box(how)});
}

void TutorialModal::hide() {
  isMask = false;
  pending("TutorialModal.hide");
  unlockStage();
}

void TutorialModal::lockStage() { lockWith(lock_, 0); }
void TutorialModal::unlockStage() { unlock(lock_); }
void TutorialModal::lockStageBlack() { lockWith(blackLock_, 0.5f); }
void TutorialModal::unlockStageBlack() { unlock(blackLock_); }

void TutorialModal::showTacticsGuide(i32 type, std::function<void()> onEnd) {
  pending("TutorialModal.showTacticsGuide", {type, pendingAction(std::move(onEnd))});
}

void TutorialModal::hideTactics() { pending("TutorialModal.hideTactics"); }

}  // namespace game
