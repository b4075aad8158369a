#pragma once
#include <span>

#include "game/component/group.h"

namespace game {

// The fill of a bar on which each of the increasing levels takes the same length. 0 without levels.
double stepShare(std::span<const double> levels, double reached);

// A bar with equal steps and the value of each level below its end. If there are captions below, the values
// are shown above.
class LevelBar final : public Group {
 public:
  explicit LevelBar(float width, float height = 22);
  void show(const List<double>& levels, double value, const List<Text>& captions = {});
  void setIcon(PictureName picture) { icon_ = std::move(picture); }  // of what is counted, before each number
  static constexpr float HEADROOM = 30;                              // for the numbers above
  std::array<GLabel*, 2> textsAt(std::size_t level) const {
    return {numbers_.at(level), captions_.at(level)};
  }

 private:
  const float width_;
  GProgressBar* bar_ = nullptr;
  PictureName icon_;
  List<GImage*> knobs_;  // marks between the levels
  List<GImage*> icons_;
  List<GLabel*> numbers_, captions_;
};

}  // namespace game
