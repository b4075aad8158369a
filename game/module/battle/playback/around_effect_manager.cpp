/*
 * Shows a map's surrounding effect just above the background of a screen. loadEffect() removes the
 * former effect before adding a new one, so the manager holds one at most.
 */
#include "game/module/battle/playback/around_effect_manager.h"

#include "engine/core/watching.h"
#include "game/component/managers/stage_manager.h"
#include "game/module/battle/playback/reel.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

class Drift final : public DisplayObject {
 public:
  explicit Drift(i32 mapId)
      : reel_(make<Reel>(ResourcePath::getEffectRes("around" + std::to_string(mapId)), Text())) {
    setTouchable(false);
    loopSignal().add(this, [this](double seconds) {
      time_ += seconds;
      changed();
    });
  }
  // Empty bounds keep the effect from enlarging its parent's measured size.
  Rect contentBounds(const Matrix&) const override { return {}; }

 private:
  void render(Painter& painter, const DrawState& state) override {
    const Matrix middle{1, 0, 0, 1, StageManager::width() / 2, StageManager::height() / 2};
    // Fades in during the first second: after 0.25 seconds it has a quarter of its opacity.
    reel_->effect().draw(painter, state.matrix * middle,
                         state.alpha * static_cast<float>(std::min(time_, 1.0)), time_, true);
  }
  Ref<Reel> reel_;
  double time_ = 0;
};

}  // namespace

void AroundEffectManager::loadEffect(i32 mapId, Container* screen, DisplayObject* background) {
  dispose();
  drift_ = make<Drift>(mapId);
  screen->addChildAt(drift_, screen->getChildIndex(background) + 1);
}

void AroundEffectManager::dispose() {
  // The member is emptied before the removal, so a repeated call does nothing.
  if (drift_) std::exchange(drift_, nullptr)->removeFromParent(true);
}

}  // namespace game
