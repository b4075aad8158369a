#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// What was installed: read from the application's descriptor.
class ApplicationManager {
 public:
  static inline Text appID = "1";  // selects this application's entry in the service list
  static inline Text appFileName = "appFileName";
  static inline Text appName = "appName";
  static inline Text appVersionName = "1";
  static inline i32 appVersion = 0;
  static inline Text appFName = "appFName";  // the channel file name, from media/setting.xml
  static inline Text deviceType = "iphone";
  static inline Text deviceModel = "0";  // known once a login screen has opened
  static inline bool useFTE = true;      // the advanced text engine
  static inline bool isPortrait = false;

  static void initAppData();
  static void loadAppData();
  static void updateDevices(std::string_view list);
  static void updateVideoState(std::string_view list);
  static i32 getVersionValue(std::string_view version);  // "1.2.3" is 10203

  // How far a client in a browser has come in loading; nobody collects it.
  static void webLoadingReport(std::string_view, std::string_view, std::string_view = "ext") {}
};

}  // namespace game
