#pragma once
#include "engine/display/stage.h"
#include "framework/core/model/storeable.h"

namespace engine {
class LocalStore;
}

namespace framework {

// The interface between the client and its device: waits for the stage, handles activation and the back key,
// loads and saves the stored models, and ends the application.
class SystemManager {
 public:
  // Calls onInitialized as soon as the stage has the required orientation.
  static void initialize(Stage* nativeStage, std::function<void()> onInitialized = {},
                         bool isPortrait = false);
  using Callback = std::function<void()>;
  // Replaces all four callbacks.
  static void registDiviceState(Callback onDeactivate, Callback onBack, Callback onActive = {},
                                Callback onSuspend = {});

  static Stage* nativeStage();
  static int fullScreenWidth();  // in device pixels
  static int fullScreenHeight();
  static double deactivateFrameRate();  // while the application is in the background
  static void setDeactivateFrameRate(double perSecond);

  static int platform();  // 0 PC, 1 Android, 2 iOS
  static bool isPC() { return platform() == 0; }
  static bool isAndroid() { return platform() == 1; }
  static bool isIOS() { return platform() == 2; }
  static bool isMac();

  // Stored models are loaded when they are added and on every activation, and saved on every deactivation and
  // at the exit. A model must be removed before it is destroyed.
  static void addStoreable(IStoreable* model);
  static void removeStoreable(IStoreable* model);  // does not save it
  static void loadModel(IStoreable& model);
  static void saveModel(IStoreable& model);
  // Writes the store to the device. When that fails, it is tried again every minute, on deactivation and at
  // the exit.
  static void keep(const Ref<LocalStore>& store);
  static void keepSoon(const Ref<LocalStore>& store);  // within a second, for what others can change at will
  static Signal<>& unkept();                           // raised when writing fails for the first time

  static void exit();
  static Text getClientIP();
  static void gc();
};

}  // namespace framework
