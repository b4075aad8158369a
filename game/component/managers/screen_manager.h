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
  // The replies are those that the class has registered.
  static void openOnReplies(i32 screenID, std::string_view className);
  static void unRegisterScene(i32 screenID);
  static bool hasScene(i32 screenID);
  static Screen* getScene(i32 screenID);

  static i32 currentScreen();                  // the requested one, even if it is still loading; -1: none
  static void setCurrentScreen(i32 screenID);  // -1 closes the open screen
  static i32 previousScreen();
  static void showScreen(i32 screenID) { show(screenID, {}); }
  template <class T>  // an open screen only receives the argument
  static void showScreen(const Opening<T>& opening, std::type_identity_t<T> argument) {
    show(opening.viewID, make<Boxed<T>>(std::move(argument)));
  }
  static void hideScreen(i32 screenID);
  static void cancelOpenings();  // cancels those that are still loading or waiting for the server
  // Recreates the screens for the next session, so that they show nothing of the former player.
  static void forgetScreens();
  static bool isOpen(i32 screenID);
  static bool isActiving(i32 screenID);  // requested or open

  // Whether the loading indicator is shown.
  static bool loadingState();
  static void setLoadingState(bool loading);
  static void hideLoading();

 private:
  static void show(i32 screenID, Ref<Object> argument);
};

}  // namespace game
