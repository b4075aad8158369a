#pragma once
#include "framework/animation/player/animation_clip.h"

namespace game {
using namespace framework;

enum class Move : u8 { Idle, Run, Attack, Hurt, Die };

// The animations of one packet, ready to be drawn. It shows nothing until the packet has come, and keeps the
// packet for as long as it lives.
class Reel final : public Object {
 public:
  Reel(Text url, Text spareUrl);  // the spare one stands in for a packet that is missing
  ~Reel() override;

  const AnimationClip& move(Move move, i32 location) const {
    return moves_[location != 0][static_cast<int>(move)];
  }
  const AnimationClip& effect() const { return effect_; }

 private:
  void load();

  Text url_, spareUrl_;
  AnimationClip moves_[2][5];  // by the side of the field
  AnimationClip effect_;
};

// What one battle has needed so far; heroes with the same soldiers or skill share it.
class BattlePacketManager {
 public:
  static void loadKinds(Object* owner, std::function<void()> callback);  // of generals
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
