#pragma once
#include "game/component/group.h"

namespace game {

// Who the player is, and what he owns.
class Header final : public Group {
 public:
  Header();
  void onRefresh();  // from the player model

 private:
};

}  // namespace game
