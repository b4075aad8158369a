#pragma once
#include "engine/display/stage.h"
#include "framework/core/model/storeable.h"

namespace engine {
class LocalStore;
}

namespace framework {

// Between the client and its device: waits for the stage, follows activation and the back key, keeps the
// stored models and ends the application.
class SystemManager {
 public:
  // Calls onInitialized once the stage lies as the application wants it.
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
  // at the exit. Whoever adds one takes it out before its end.
  static void addStoreable(IStoreable* model);
  static void removeStoreable(IStoreable* model);  // without saving it
  static void loadModel(IStoreable& model);
  static void saveModel(IStoreable& model);
  // Stores it. What the device does not take is tried again every minute, on deactivation and at the exit.
  static void keep(const Ref<LocalStore>& store);
  static Signal<>& unkept();  // raised when that happens for the first time

  static void exit();
  static Text getClientIP();
  static void gc();
};

}  // namespace framework
