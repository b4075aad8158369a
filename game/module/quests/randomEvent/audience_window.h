#pragma once
#include "game/component/kit.h"

namespace game {

// Somebody stands beside a sheet of paper that puts a matter to the lord. All of it is drawn from the shared
// textures, so that it also shows after the map has closed.
class AudienceWindow : public TextureWindow {
 protected:
  static constexpr Rect SHEET{0, 0, 420, 440};
  void buildFrame() override;

  GIcon* portrait = nullptr;
  GLabel* title = nullptr;
  Group* sheet = nullptr;
};

}  // namespace game
