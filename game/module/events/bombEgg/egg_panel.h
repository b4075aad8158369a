#pragma once
#include "game/component/kit.h"

namespace game {

// An egg on its stand. After a hammer has broken it, a new egg appears.
class EggPanel final : public Group {
 public:
  static constexpr float WIDTH = 210, HEIGHT = 340;
  EggPanel(Parts* view, i8 type, std::function<void(i8 type)> onSmash);
  void setPrice(i32 hammers);
  void setNums(bool five);
  void changeState(std::function<void()> onBroken);  // a hammer breaks the egg, and a new one appears

 private:
  void showPrice();
  void layEgg();
  Group* egg_ = nullptr;
  GImage *hammer_ = nullptr, *glow_ = nullptr;
  std::array<GImage*, 2> halves_;
  GLabel* price_ = nullptr;
  i32 hammers_ = 0;
  bool isFive_ = false;
};

}  // namespace game
