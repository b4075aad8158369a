#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Information about the installed application, read from its descriptor.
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
  static inline bool useFTE = true;      // use the advanced text engine
  static inline bool isPortrait = false;

  static void initAppData();
  static void loadAppData();
  static void updateDevices(std::string_view list);
  static void updateVideoState(std::string_view list);
  static i32 getVersionValue(std::string_view version);  // "1.2.3" is 10203

  // Would report the loading progress of a client in a browser. No service collects these reports.
  static void webLoadingReport(std::string_view, std::string_view, std::string_view = "ext") {}
};

}  // namespace game
