#pragma once
#include "engine/display/display_object.h"
#include "game/constant/ui_face_type.h"

namespace game {

// What the registry asks of the chat line and of the main menu.
class IChatTip {
 public:
  virtual ~IChatTip() = default;
  virtual void show() = 0;
  virtual void hide() = 0;
};
class IMainMenu {
 public:
  virtual ~IMainMenu() = default;
  virtual void reset() = 0;  // as when the game begins
};

// What stays on the stage above the screens: the player's header, the menus, the chat line, the tips.
class UIFaceManager {
 public:
  // Keeps the element at its place on the layer "ui". The first one of an id stays. A separate element shows
  // and hides by rules of its own.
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
  static inline bool chatOpening = true;  // the chat line asks for both

  static void reset();  // the connection is lost

  // Whether these elements belong on a screen; -1 for the current one.
  static bool showFaceByScreen(i32 screenID = -1);

  static void showWebPage(const Text& url, bool showclosebtn = true, std::function<void()> onClose = {},
                          std::function<void(const Text&)> onLocationChange = {});
};

}  // namespace game
