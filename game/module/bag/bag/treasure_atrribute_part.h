#pragma once
#include "game/component/group.h"

namespace game {

class CommonItem;

// What only a treasure has: its level, its two deputy attributes and its two skills, dim while they are not
// active.
class TreasureAtrributePart final : public Group {
 public:
  explicit TreasureAtrributePart(float width);
  void setData(const CommonItem& treasure);

 private:
  GLabel* text_;
};

}  // namespace game
