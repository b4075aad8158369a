#pragma once
#include "game/component/screen.h"
#include "game/constant/screen_type.h"

namespace game {

// Switches screens:  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
class ScreenManager {
 public:
  template <class S>
  static void registScreen(i32 screenID) {
    registScreen(screenID, ViewFactory([] { return make<S>(); }));
  }
  static void registScreen(i32 screenID, ViewFactory create);
  static void unRegisterScene(i32 screenID);
  static bool hasScene(i32 screenID);
  static Screen* getScene(i32 screenID);

  static i32 currentScreen();  // the one asked for last, though it may still be loading; -1 for none
  static void setCurrentScreen(i32 screenID);  // -1 closes what is open
  static i32 previousScreen();
  static void showScreen(i32 screenID, Value data = {});  // an open screen only gets the data
  static void hideScreen(i32 screenID);
  static void cancelOpenings();  // of those that still load or wait for the server
  static bool isOpen(i32 screenID);
  static bool isActiving(i32 screenID);  // asked for or open

  // The general sign that the game is busy.
  static bool loadingState();
  static void setLoadingState(bool loading);
  static void hideLoading();
};

}  // namespace game
