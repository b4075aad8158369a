#pragma once
#include "game/module/world/map/city_overlays.h"

namespace game {

// Draws a mark about its own place, and follows its clock.
class MarkView final : public MapPiece {
 public:
  void show(const Mark& mark);
  std::function<void()> onRunOut, onTextTap;  // without the latter its text is tapped as the rest

 private:
  void build();
  void showTime();

  Mark mark_;
  GImage* ribbon_ = nullptr;
  GLabel* label_ = nullptr;
  GProgressBar* bar_ = nullptr;
  Ref<Object> ticks_;
};

}  // namespace game
