#pragma once
#include "engine/display/display_object.h"
#include "game/constant/ui_face_type.h"

namespace game {

// The interface of the chat line and of the main menu.
class IChatTip {
 public:
  virtual ~IChatTip() = default;
  virtual void show() = 0;
  virtual void hide() = 0;
};
class IMainMenu {
 public:
  virtual ~IMainMenu() = default;
  virtual void reset() = 0;  // restores the initial state
};

// Manages the permanent elements above the screens: the header, the menus, the chat line, the tips.
class UIFaceManager {
 public:
  // Positions the element on the layer "ui". A second element with the same id is ignored. `separate`: its
  // owner controls the visibility.
  static void addUIElement(i32 ID, const Ref<DisplayObject>& element, const Text& align = "TL",
                           Point offset = {}, bool separateElement = false);
  static DisplayObject* getUIElement(i32 ID);
  static IChatTip* chatTip();
  static IMainMenu* mainMenu();

  static bool isOpen();
  static void show();
  static void hide();

  static bool chatAvailable();
  static void setChatAvailable(bool available);
  static inline bool chatOpening = true;  // the chat line is only visible if both are true

  static void reset();  // called when the connection is lost

  // Whether the elements are visible on a screen; -1: the current one.
  static bool showFaceByScreen(i32 screenID = -1);

  static void showWebPage(const Text& url, bool showclosebtn = true, std::function<void()> onClose = {},
                          std::function<void(const Text&)> onLocationChange = {});
};

}  // namespace game
