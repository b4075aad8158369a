#pragma once
#include "game/component/group.h"
#include "game/module/battle/playback/flashes.h"

namespace game {

// Figures of one packet that do the same at their places.
class Troupe final : public DisplayObject {
 public:
  Troupe(Ref<Reel> reel, i32 facing, std::span<const Point> places)
      : reel_(std::move(reel)), facing_(facing), places_(places) {}
  bool isLoaded() const { return !clip(Move::Idle).frames.empty(); }
  void play(Move move, i32 times = 0);  // 0: until something else; then it stands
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

// The road with its convoy, and the soldiers who lie in wait for it.
class RaidScene final : public Group {
 public:
  static constexpr i32 ROADS = 3;
  explicit RaidScene(Parts* view);

  bool canPlay() const { return soldiers_->isLoaded() && carts_->isLoaded(); }
  // The convoy comes to the place, from 1; the soldiers strike, and what they took rises over it.
  void play(i32 road, const Text& haul, std::function<void()> onOver);
  void reset();  // nobody is on the road
  void tick();

 private:
  void rest();
  void strike();
  void showHaul();

  BattlePacketManager packets_;
  Group* convoy_;
  Troupe *carts_, *soldiers_;
  Flashes* flashes_;
  RisingTexts* words_;
  Text haul_;
  std::function<void()> onOver_;
  Lifetime playback_{*this};
  i64 lastTick_ = 0;
};

}  // namespace game
