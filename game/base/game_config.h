#pragma once
#include <map>

#include "engine/codec/xml.h"

namespace game {
using namespace engine;

// How this client was built and configured: read from media/gameConfig.xml at the start, partly replaced by
// the chosen game server's own media/config.xml.
class GameConfig {
 public:
  static inline Text gameVersion;
  static inline Text language;   // "zh_CN"
  static inline Text language2;  // takes its place when the service list says so
  static inline Text quality;    // of the textures: "h" or "l"
  enum : i32 { ON_DEVICE = 0, ON_WEB = 1, IN_WEB_FRAME = 2 };  // in the frame of another site
  static inline i32 platform = ON_DEVICE;
  static bool isOnDevice() { return platform <= ON_DEVICE; }  // else it runs on the web, in a frame or not
  static bool isOnWeb() { return platform == ON_WEB; }        // without a frame
  static bool isInWebFrame() { return platform == IN_WEB_FRAME; }
  static inline Text loginSdk;  // the channel's key
  static inline Text loginAddress;
  static inline i32 loginPort = 0;
  static inline List<i32> loginPorts;  // in the order in which they are tried
  static inline Text strategyAddress, mobileBindAddress, bbsAddress, qqSendHead;
  static inline bool jpegXRMode = false, extensionImages = false, cookieMode = false, libraryMode = false,
                     containVideo = false;
  static Text servicePath, spareServicePath;  // of the service list; settings of the build, like the next one
  static Text operatorDomain;                 // sent as the referer of every request to the operator
  // Shared with the operator's services. What needs one that is empty is not asked for.
  static inline Text requestKey, reportSalt, realNameRelay, privacyPage;
  static inline bool savelog = false;  // writes the log to a file on every deactivation
  static inline bool checkMissingChar = false;

  static inline std::map<Text, Text> elements;  // that take the place of the file's own, for this run
  static void fromXML(const Xml& document);
  static void parseServiceConfig(const Xml& document);

  static bool showLog();
  static void setShowLog(bool show);  // the log's panel and the statistics

 private:
  static void parseLoginPorts(std::string_view text);
};

// Whether this client was built for one of these channels: isBuiltFor("huaweiZh honor").
bool isBuiltFor(std::string_view channels);

}  // namespace game
