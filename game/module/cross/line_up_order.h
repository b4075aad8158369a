#pragma once
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

class DragOrder;

struct PlacedHero {
  Long id;  // 0 at a free place
  i32 icon = 0, level = 0;
  Text name = {};
  i32 quality = 0;
};

// The five places of a line-up, side by side and numbered. The player drags heroes from one to another.
class LineUpOrder final : public Group {
 public:
  static constexpr float PLACE = 152;
  explicit LineUpOrder(float step, bool hasNames = false);
  void show(const List<PlacedHero>& heroes);
  List<Long> order() const;  // of all places

 private:
  DragOrder* order_;
};

}  // namespace game
