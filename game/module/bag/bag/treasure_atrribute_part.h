#pragma once
#include "game/component/group.h"

namespace game {

class CommonItem;

// The additional attributes of treasures: level, two secondary attributes and two skills, dimmed while they
// are inactive.
class TreasureAtrributePart final : public Group {
 public:
  explicit TreasureAtrributePart(float width);
  void setData(const CommonItem& treasure);

 private:
  GLabel* text_ = nullptr;
};

}  // namespace game
