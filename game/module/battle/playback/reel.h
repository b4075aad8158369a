#pragma once
#include "framework/animation/player/animation_clip.h"

namespace game {
using namespace framework;

enum class Move : u8 { Idle, Run, Attack, Hurt, Die };

// The animations of a packet. Nothing is drawn until the packet is loaded; it is kept as long as this object
// exists.
class Reel final : public Object {
 public:
  Reel(Text url, Text spareUrl);  // spareUrl is used if the first packet is missing
  ~Reel() override;

  const AnimationClip& move(Move move, i32 location) const {
    return moves_[location != 0][static_cast<int>(move)];
  }
  const AnimationClip& effect() const { return effect_; }

 private:
  void load();

  Text url_, spareUrl_;
  AnimationClip moves_[2][5];  // by side of the battlefield
  AnimationClip effect_;
};

// The packets used by the current battle, shared between heroes with the same soldiers or skills.
class BattlePacketManager {
 public:
  static void loadKinds(Object* owner, std::function<void()> callback);  // loads the types of generals
  Ref<Reel> soldiers(i32 soldierIcon);
  Ref<Reel> general(i32 heroHairIcon, i32 location);
  Ref<Reel> skill(i32 effectId);
  Ref<Reel> effect(const Text& name);
  void clear() { reels_.clear(); }

 private:
  Ref<Reel> loadOneAnimation(const Text& url, const Text& spareUrl = {});
  std::unordered_map<Text, Ref<Reel>> reels_;
};

}  // namespace game
