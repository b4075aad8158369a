#pragma once
#include "game/component/screen.h"

namespace game {

// The first screen: loads the textures that all others share.
class LoadingScreen final : public Screen {
 public:
  LoadingScreen();
  static List<Text> textures();
  static std::function<void()> onAllInit;  // called when they are there

 protected:
  void onOpen() override;
};

}  // namespace game
