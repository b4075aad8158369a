#include "game/module/battle/playback/reel.h"

#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {
constexpr i32 PLAINEST = 1;  // of soldiers and of skills
}

Reel::Reel(Text url, Text spareUrl) : url_(std::move(url)), spareUrl_(std::move(spareUrl)) { load(); }

Reel::~Reel() { ResourceManager::removePacket(url_); }

void Reel::load() {
  ResourceManager::usePacket(url_);
  ResourceManager::loadPacket(url_, this, [this](TexturePacket* packet) {
    const TextureAtlas* atlas = packet->textureAtlas().get();
    if (!atlas && !spareUrl_.empty()) {
      ResourceManager::removePacket(std::exchange(url_, std::exchange(spareUrl_, {})));
      return load();
    }
    constexpr const char* FACING[] = {"R_", "L_"};
    constexpr const char* MOVES[] = {"Idle", "Run", "Attack", "Hurt", "Die"};
    for (std::size_t side = 0; side < std::size(FACING); ++side)
      for (std::size_t move = 0; move < std::size(MOVES); ++move)
        moves_[side][move] = {atlas, packet->animationXML(), Text(FACING[side]) + MOVES[move]};
    effect_ = {atlas, packet->animationXML(), "L"};
  });
}

Ref<Reel> BattlePacketManager::loadOneAnimation(const Text& url, const Text& spareUrl) {
  Ref<Reel>& reel = reels_[url];
  if (!reel) reel = make<Reel>(url, spareUrl == url ? Text() : spareUrl);
  return reel;
}

Ref<Reel> BattlePacketManager::soldiers(i32 soldierIcon) {
  return loadOneAnimation(ResourcePath::getCharacterRes(soldierIcon),
                          ResourcePath::getCharacterRes(PLAINEST));
}

Ref<Reel> BattlePacketManager::general() {
  return loadOneAnimation(ResourcePath::getCharacterRes("general"));
}

Ref<Reel> BattlePacketManager::skill(i32 effectId) {
  return loadOneAnimation(ResourcePath::getSkillRes(effectId), ResourcePath::getSkillRes(PLAINEST));
}

Ref<Reel> BattlePacketManager::effect(const Text& name) {
  return loadOneAnimation(ResourcePath::getSkillRes(name));
}

}  // namespace game
