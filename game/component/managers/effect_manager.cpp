#include "game/component/managers/effect_manager.h"

#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

Text keyOf(const Text& effectPath, const Text& animationName, const Text& instance = {}) {
  return effectPath + "_" + animationName + "#" + instance;
}

}  // namespace

bool EffectManager::isTaken(const Text& key) const {
  auto at = effectMap_.find(key);
  if (at == effectMap_.end()) return false;
  // A player that never came to the stage leaves no sign when its container ends.
  const Entry& entry = at->second;
  return !entry.autoRemove || (entry.player && entry.player->parent());
}

void EffectManager::play(Container* container, int xpos, int ypos, const Text& effectPath,
                         const Text& animationName, const EffectOptions& options,
                         std::shared_ptr<Signal<>> ended) {
  Text key = keyOf(effectPath, animationName, options.instance);
  if (!container || (isTaken(key) && !options.mastplay)) return;
  // The container owns the wait: when it has gone, nobody plays anything.
  ResourceManager::loadPacket(
      ResourcePath::getEffectRes(effectPath), container, [=, this](TexturePacket* packet) {
        if (!packet->textureAtlas()) {  // nothing to see, but whoever waits for its end goes on
          if (ended) (*ended)();
          return;
        }
        auto player = make<AnimationPlayer>(packet->textureAtlas(), packet->animationXML());
        effectMap_[key] = {player, options.autoRemove};
        if (options.autoRemove)
          player->addEventListener(REMOVED_FROM_STAGE, player.get(),
                                   [this, key, player = player.get()] { leave(key, player); });
        player->setTouchable(false);
        player->setScale(options.scale);
        player->setPosition(static_cast<float>(xpos), static_cast<float>(ypos));
        container->addChild(player);
        player->playAnimation(animationName, options.loopCount, true, player.get(),
                              [=, player = player.get()] {
                                Ref<AnimationPlayer> alive = player;
                                std::shared_ptr<Signal<>> told = ended;
                                if (options.loopCount != 0) player->removeFromParent(true);
                                if (told) (*told)();
                              });
      });
}

// An old player's end does not free the name for which another one has begun.
void EffectManager::leave(const Text& key, AnimationPlayer* player) {
  Ref<AnimationPlayer> alive = player;
  if (auto at = effectMap_.find(key); at != effectMap_.end() && at->second.player.get() == player)
    effectMap_.erase(at);
  player->removeEventListeners(REMOVED_FROM_STAGE);  // it may leave together with its window
  player->removeFromParent(true);
}

void EffectManager::stopEffect(const Text& effectPath, const Text& animationName, bool dispose) {
  stop(keyOf(effectPath, animationName), dispose);
}

void EffectManager::stop(const Text& key, bool dispose) {
  auto at = effectMap_.find(key);
  if (at == effectMap_.end()) return;
  if (Ref<AnimationPlayer> player = at->second.player.get()) player->removeFromParent(dispose);
}

void EffectCanMulManager::stopEffect(const Text& effectPath, const Text& animationName, const Text& key) {
  EffectManager::instance().stop(keyOf(effectPath, animationName, key), true);
}

}  // namespace game
