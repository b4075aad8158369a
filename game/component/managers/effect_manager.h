#pragma once
#include "engine/display/container.h"
#include "framework/animation/player/animation_player.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

struct EffectOptions {
  i32 loopCount = 1;       // 0: plays until it is stopped or leaves the stage
  bool autoRemove = true;  // removes its entry when it leaves the stage
  bool mastplay = false;   // plays even if the same effect is already running
  Text instance = {};      // distinguishes copies of the same effect, each with its own player
  float scale = 1;
};

// Plays short animations on views. Each is identified by its file and its name in that file.
//   EffectManager::instance().playEffect(this, 120, 40, "washEffect", "washEffect");
// There is one player for each name: while it is on the stage, the same effect is not started again.
class EffectManager final : public Object {
 public:
  static EffectManager& instance() { return SingletonFactory<EffectManager>(); }

  void playEffect(Container* container, int xpos, int ypos, const Text& effectPath, const Text& animationName,
                  const EffectOptions& options = {}) {
    play(container, xpos, ypos, effectPath, animationName, options, nullptr);
  }
  template <class O, class F>
  void playEffect(Container* container, int xpos, int ypos, const Text& effectPath, const Text& animationName,
                  const EffectOptions& options, O* owner, F onPlayComplete) {
    auto ended = std::make_shared<Signal<>>();
    ended->add(owner, std::move(onPlayComplete));
    play(container, xpos, ypos, effectPath, animationName, options, std::move(ended));
  }
  void stopEffect(const Text& effectPath, const Text& animationName, bool dispose = true);

 private:
  friend class EffectCanMulManager;
  void stop(const Text& key, bool dispose);
  void play(Container* container, int xpos, int ypos, const Text& effectPath, const Text& animationName,
            const EffectOptions& options, std::shared_ptr<Signal<>> ended);

  void leave(const Text& key, AnimationPlayer* player);
  bool isTaken(const Text& key) const;

  struct Entry {
    Weak<AnimationPlayer> player;
    bool autoRemove;
  };
  std::unordered_map<Text, Entry> effectMap_;
};

// Plays the same effect in several places at once, each identified by a key.
//   EffectCanMulManager::instance().playEffect(slot, 40, 40, "shine", "shine", "slot3", {.loopCount = 0});
class EffectCanMulManager final : public Object {
 public:
  static EffectCanMulManager& instance() { return SingletonFactory<EffectCanMulManager>(); }

  // An owner and a callback for the end of the effect may follow.
  template <class... OnPlayComplete>
  void playEffect(Container* container, int xpos, int ypos, const Text& effectPath, const Text& animationName,
                  const Text& key, EffectOptions options = {}, OnPlayComplete... onPlayComplete) {
    options.instance = key;
    EffectManager::instance().playEffect(container, xpos, ypos, effectPath, animationName, options,
                                         std::move(onPlayComplete)...);
  }
  void stopEffect(const Text& effectPath, const Text& animationName, const Text& key);
};

}  // namespace game
