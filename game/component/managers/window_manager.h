#pragma once
#include "game/component/view_navigator.h"

namespace game {

// Tell the number of a window that has opened or closed.
inline constexpr Action<i32> ON_WINDOW_OPEN{"onWindowOpen"}, ON_WINDOW_CLOSE{"onWindowClose"};

// How a window is registered.
struct WindowOptions {
  bool hasModal = true;       // nothing beneath it can be touched
  bool modalAutoHide = true;  // a touch beside it closes it
  Text align = "C";
  bool singleShow = false;      // the next window first closes all
  bool hideCurrentAble = true;  // the next window closes it
  List<Text> textureSource;     // of a group
  Text textureID;               // of a group; its number when empty
  Text style = "normal";        // of a group: normal, flat, flatNew
  bool isDark = false;          // a darker mask
};

// The door to every window:  WindowManager::showWindow(WindowType::WINDOW_BAG);
// A window that is a member of a group opens the group at its tab.
class WindowManager {
 public:
  static void registWindow(i32 windowID, ViewFactory create, const WindowOptions& options = {});
  static void registWindow(i32 windowID, const List<i32>& members, const WindowOptions& options = {});
  static void unRegisterWindow(i32 windowID);
  static bool hasWindow(i32 windowID);
  static Window* getWindow(i32 windowID);  // made when it is first needed; none when it is not registered
  static ViewData* getWindowData(i32 windowID);

  static void showWindow(i32 windowID, Shown shown = Shown::Instead) { show(windowID, shown, {}); }
  template <class T>
  static void showWindow(const Opening<T>& opening, std::type_identity_t<T> argument,
                         Shown shown = Shown::Instead) {
    show(opening.viewID, shown, make<Boxed<T>>(std::move(argument)));
  }
  static void hideWindow(i32 windowID);
  static void hideAllWindow();
  static void cancelOpenings();  // of those that still load, wait for the server or fade in
  static void forgetWindows();   // the next lord must not find what they show of this one
  static void hideCurrentWindow();
  static void toggleWindow(i32 windowID);
  static i32 currentWindow();  // the one asked for last, though it may still be loading; -1 for none
  static void setCurrentWindow(i32 windowID);
  static bool isOpen(i32 windowID);
  static bool isActiving(i32 windowID);
  static void setLoadingState(bool loading);

  // Which members of groups have a tab.
  static void setWindowOpenList(const List<i32>& funcTypeList, bool update = false);  // update: adds to them
  static void setWindowOpen(i32 windowID, bool open, int index = -1);
  static void closeOpenWindows(const List<i32>& closeIdArr);  // their functions have closed

  static ViewNavigator* windowNavigator();  // none before the first registration

 private:
  static void show(i32 windowID, Shown shown, Ref<Object> argument);
};

}  // namespace game
