#pragma once
#include "game/component/kit.h"

namespace game {

// A bar on which each of some rising levels owns an equal stretch, with its number below its end.
class LevelBar final : public Group {
 public:
  explicit LevelBar(float width);
  void show(const List<double>& levels, double value);

 private:
  const float width_;
  GProgressBar* bar_;
  List<GLabel*> marks_;
};

}  // namespace game
