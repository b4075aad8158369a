#pragma once
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

class DragOrder;

struct PlacedHero {
  Long id;  // 0: the place is free
  i32 icon = 0, level = 0;
  Text name = {};
  i32 quality = 0;
};

// The five numbered places of a line-up, side by side. The player drags heroes between them.
class LineUpOrder final : public Group {
 public:
  static constexpr float PLACE = 152;
  explicit LineUpOrder(float step, bool hasNames = false);
  void show(const List<PlacedHero>& heroes);  // in the order that the player has dragged, if any
  void reset();                               // see DragOrder
  List<Long> order() const;                   // one id per place, 0 for a free place

 private:
  DragOrder* order_ = nullptr;
};

}  // namespace game
