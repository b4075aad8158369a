#pragma once
#include "game/component/screen.h"

namespace game {

class MainCityNew;

// The home screen with the player's city. It creates the permanent elements above all screens and controls
// their visibility for each screen.
class GameWorldNew final : public Screen {
 public:
  GameWorldNew();

 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;
  void onResize() override;

 private:
  void initUIFace();
  void greetOtherAccount();
  void onAreaSwitch();
  void onScreenSwitch(i32 screenID);
  void onLogout();
  void checkFaceList(i32 screenID);
  void onCrossWorldChanged(bool isAbroad);

  MainCityNew* _mainCity = nullptr;
  i32 lastScreenID = -1;
};

}  // namespace game
