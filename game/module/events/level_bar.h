#pragma once
#include "game/component/kit.h"

namespace game {

// A bar on which each of some rising levels owns an equal stretch, with its number below its end. Captions
// take that place, and the numbers stand above.
class LevelBar final : public Group {
 public:
  explicit LevelBar(float width, float height = 22);
  void show(const List<double>& levels, double value, const List<Text>& captions = {});
  static constexpr float HEADROOM = 30;  // for the numbers above
  std::array<GLabel*, 2> textsAt(std::size_t level) const {
    return {numbers_.at(level), captions_.at(level)};
  }

 private:
  const float width_;
  GProgressBar* bar_;
  List<GLabel*> numbers_, captions_;
};

}  // namespace game
