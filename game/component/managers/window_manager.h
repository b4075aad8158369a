#pragma once
#include "game/component/view_navigator.h"

namespace game {

// Events with the number of the window that was opened or closed.
inline constexpr Action<i32> ON_WINDOW_OPEN{"onWindowOpen"}, ON_WINDOW_CLOSE{"onWindowClose"};

// Registration options of a window.
struct WindowOptions {
  bool hasModal = true;       // blocks touches for everything below it
  bool modalAutoHide = true;  // a touch beside it closes it
  Text align = "C";
  bool singleShow = false;      // the next window closes all others first
  bool hideCurrentAble = true;  // closed when another window opens
  List<Text> textureSource;     // for groups
  Text textureID;               // for groups; by default the group's number
  Text style = "normal";        // for groups: normal, flat, flatNew
  bool isDark = false;          // a darker mask
};

// Opens and closes windows:  WindowManager::showWindow(WindowType::WINDOW_BAG);
// If the window is a member of a group, the group opens at its tab.
class WindowManager {
 public:
  static void registWindow(i32 windowID, ViewFactory create, const WindowOptions& options = {});
  static void registWindow(i32 windowID, const List<i32>& members, const WindowOptions& options = {});
  static void unRegisterWindow(i32 windowID);
  static bool hasWindow(i32 windowID);
  static Window* getWindow(i32 windowID);  // created when needed; null if it is not registered
  static ViewData* getWindowData(i32 windowID);

  static void showWindow(i32 windowID, Shown shown = Shown::Instead) { show(windowID, shown, {}); }
  template <class T>
  static void showWindow(const Opening<T>& opening, std::type_identity_t<T> argument,
                         Shown shown = Shown::Instead) {
    show(opening.viewID, shown, make<Boxed<T>>(std::move(argument)));
  }
  static void hideWindow(i32 windowID);
  static void hideAllWindow();
  static void cancelOpenings();  // cancels those that are still loading, waiting for the server or fading in
  // Recreates the windows for the next session, so that they show nothing of the former player.
  static void forgetWindows();
  static void hideCurrentWindow();
  static void toggleWindow(i32 windowID);
  static i32 currentWindow();  // the requested one, even if it is still loading; -1: none
  static void setCurrentWindow(i32 windowID);
  static bool isOpen(i32 windowID);
  static bool isActiving(i32 windowID);
  static void setLoadingState(bool loading);

  // Sets which members of groups have a tab; with update, adds to the present ones.
  static void setWindowOpenList(const List<i32>& funcTypeList, bool update = false);
  static void setWindowOpen(i32 windowID, bool open, int index = -1);
  static void closeOpenWindows(const List<i32>& closeIdArr);  // called when functions were disabled

  static ViewNavigator* windowNavigator();  // null before the first registration

 private:
  static void show(i32 windowID, Shown shown, Ref<Object> argument);
};

}  // namespace game
