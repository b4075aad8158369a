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
  static void openOnReplies(i32 screenID, std::string_view className);  // those that the class has registered
  static void unRegisterScene(i32 screenID);
  static bool hasScene(i32 screenID);
  static Screen* getScene(i32 screenID);

  static i32 currentScreen();  // the one asked for last, though it may still be loading; -1 for none
  static void setCurrentScreen(i32 screenID);  // -1 closes what is open
  static i32 previousScreen();
  static void showScreen(i32 screenID) { show(screenID, {}); }
  template <class T>  // an open screen only gets the argument
  static void showScreen(const Opening<T>& opening, std::type_identity_t<T> argument) {
    show(opening.viewID, make<Boxed<T>>(std::move(argument)));
  }
  static void hideScreen(i32 screenID);
  static void cancelOpenings();  // of those that still load or wait for the server
  static void forgetScreens();   // the next lord must not find what they show of this one
  static bool isOpen(i32 screenID);
  static bool isActiving(i32 screenID);  // asked for or open

  // The general sign that the game is busy.
  static bool loadingState();
  static void setLoadingState(bool loading);
  static void hideLoading();

 private:
  static void show(i32 screenID, Ref<Object> argument);
};

}  // namespace game
