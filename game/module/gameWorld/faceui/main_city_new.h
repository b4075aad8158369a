#pragma once
#include "engine/controls/scroller.h"
#include "game/component/group.h"

namespace game {

// The home city: a scene that is larger than the screen and can be dragged. Its buildings are entries.
class MainCityNew final : public Group {
 public:
  MainCityNew();
  void onOpen();
  void onClose();
  void onResize();
};

}  // namespace game
