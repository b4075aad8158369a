#pragma once
#include "game/component/group.h"
#include "game/module/battle/playback/flashes.h"

namespace game {

// A group of figures from one packet that play the same animation at different places.
class Troupe final : public DisplayObject {
 public:
  Troupe(Ref<Reel> reel, i32 facing, std::span<const Point> places)
      : reel_(std::move(reel)), facing_(facing), places_(places) {}
  bool isLoaded() const { return !clip(Move::Idle).frames.empty(); }
  // 0 repeats the animation until the next call; otherwise the figures then stand idle.
  void play(Move move, i32 times = 0);
  void advance(float seconds);
  Rect contentBounds(const Matrix&) const override { return {}; }

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  const AnimationClip& clip(Move move) const { return reel_->move(move, facing_); }
  const Ref<Reel> reel_;
  const i32 facing_;
  const std::span<const Point> places_;
  Move move_ = Move::Idle;
  i32 times_ = 0;
  float time_ = 0;
};

// The animated raid: the road, its convoy and the soldiers in ambush.
class RaidScene final : public Group {
 public:
  static constexpr i32 ROADS = 3;
  explicit RaidScene(Parts* view);

  bool canPlay() const { return soldiers_->isLoaded() && carts_->isLoaded(); }
  // Plays the raid on a road, numbered from 1: the convoy arrives, the soldiers attack, and the text with the
  // loot rises above it.
  void play(i32 road, const Text& haul, std::function<void()> onOver);
  void reset();  // removes all figures
  void tick();

 private:
  void rest();
  void strike();
  void showHaul();

  BattlePacketManager packets_;
  Group* convoy_ = nullptr;
  Troupe *carts_ = nullptr, *soldiers_ = nullptr;
  Flashes* flashes_ = nullptr;
  RisingTexts* words_ = nullptr;
  Text haul_;
  std::function<void()> onOver_;
  Lifetime playback_{*this};
  i64 lastTick_ = 0;
};

}  // namespace game
