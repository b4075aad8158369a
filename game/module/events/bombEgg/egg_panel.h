#pragma once
#include "game/component/kit.h"

namespace game {

// An egg on its stand, which a hammer breaks. A new one follows.
class EggPanel final : public Group {
 public:
  static constexpr float WIDTH = 210, HEIGHT = 340;
  static constexpr i8 SILVER = 1, GOLDEN = 2;  // as the messages number them
  EggPanel(Parts* view, i8 type, std::function<void(i8 type)> onSmash);
  void setPrice(i32 hammers);
  void setNums(bool five);
  void changeState();  // its egg has just been smashed

 private:
  void showPrice();
  void layEgg();
  Group* egg_;
  GImage *hammer_, *glow_;
  std::array<GImage*, 2> halves_;
  GLabel* price_;
  i32 hammers_ = 0;
  bool isFive_ = false;
};

}  // namespace game
