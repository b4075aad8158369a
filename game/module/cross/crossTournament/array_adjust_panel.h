#pragma once
#include "game/component/group.h"
#include "game/net/message/crosstournament.h"

namespace game {

class LineUpOrder;

// The player's line-up for the tournament. The panel slides in from the edge of the screen; its right end
// stays visible while it is closed.
class ArrayAdjustPanel final : public Group {
 public:
  static constexpr float WIDTH = 900, HEIGHT = 520;
  explicit ArrayAdjustPanel(Parts* view);
  void reset();  // closes the panel at once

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
