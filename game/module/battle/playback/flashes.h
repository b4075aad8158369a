#pragma once
#include "game/component/g_label.h"
#include "game/module/battle/playback/reel.h"

namespace game {

// Temporary effects above the armies. Their number is limited; a new one replaces the oldest.

// Sparks, fire and lightning.
class Flashes final : public DisplayObject {
 public:
  void add(const Ref<Reel>& reel, Point place, float delay = 0);
  void advance(float seconds);
  void clear();
  Rect contentBounds(const Matrix&) const override { return {}; }

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  struct Flash {
    Ref<Reel> reel;
    Point place;
    float time = 0;
  };
  std::array<Flash, 32> flashes_;
  std::size_t next_ = 0;
};

// Numbers or words that appear, rise and fade out.
class RisingTexts final : public Container {
 public:
  RisingTexts(Name style, float size);
  void add(Text text, Point place, u32 color = 0xFFFFFF, float scale = 1, float delay = 0);
  void advance(float seconds);
  void clear();

 private:
  struct Rising {
    Container* holder = nullptr;
    GLabel* label = nullptr;
    Point start;
    float scale = 1, time = 0;
    bool isAlive = false;
  };
  std::array<Rising, 12> texts_;
  std::size_t next_ = 0;
};

}  // namespace game
