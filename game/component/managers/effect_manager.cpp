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
  // A player that was never on the stage raises no event when its container ends, so its entry is removed
  // here.
  const Entry& entry = at->second;
  return !entry.autoRemove || (entry.player && entry.player->parent());
}

void EffectManager::play(Container* container, int xpos, int ypos, const Text& effectPath,
                         const Text& animationName, const EffectOptions& options,
                         std::shared_ptr<Signal<>> ended) {
  Text key = keyOf(effectPath, animationName, options.instance);
  if (!container || (isTaken(key) && !options.mastplay)) return;
  // The load belongs to the container and is cancelled with it.
  ResourceManager::loadPacket(
      ResourcePath::getEffectRes(effectPath), container, [=, this](TexturePacket* packet) {
        if (!packet->textureAtlas()) {  // the animation is missing, but the completion must be called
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

// A former player must not remove the entry of a newer one with the same name.
void EffectManager::leave(const Text& key, AnimationPlayer* player) {
  Ref<AnimationPlayer> alive = player;
  if (auto at = effectMap_.find(key); at != effectMap_.end() && at->second.player.get() == player)
    effectMap_.erase(at);
  player->removeEventListeners(REMOVED_FROM_STAGE);  // it may leave the stage together with its window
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
