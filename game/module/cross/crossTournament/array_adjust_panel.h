#pragma once
#include "game/component/group.h"
#include "game/net/message/crosstournament.h"

namespace game {

class LineUpOrder;

// The player's line-up for the tournament. It comes out of the edge of the screen at which its right end
// stands.
class ArrayAdjustPanel final : public Group {
 public:
  static constexpr float WIDTH = 900, HEIGHT = 520;
  explicit ArrayAdjustPanel(Parts* view);
  void reset();  // back into the edge

 private:
  void fill(const Of<CrosstournamentGCMessage::GC_CROSS_TOURNAMENT_LINEUP_PANEL>& lineUp);
  void slide(bool isOpen);
  void save();

  bool isOpen_ = false;
  Group *slide_ = nullptr, *body_ = nullptr;
  Group* open_ = nullptr;
  GButton* close_ = nullptr;
  GLabel* prior_ = nullptr;
  LineUpOrder* order_ = nullptr;
};

}  // namespace game
