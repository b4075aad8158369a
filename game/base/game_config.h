#pragma once
#include <map>

#include "engine/codec/xml.h"

namespace game {
using namespace engine;

// The client's build settings and configuration. They are read from media/gameConfig.xml at the start; the
// media/config.xml of the selected game server replaces some of them.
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
  static inline List<i32> loginPorts;  // tried in this order
  static inline Text strategyAddress, mobileBindAddress, bbsAddress, qqSendHead;
  static inline bool jpegXRMode = false, extensionImages = false, cookieMode = false, libraryMode = false,
                     containVideo = false;
  // Addresses of the service list; build settings, like operatorDomain.
  static Text servicePath, spareServicePath;
  static Text operatorDomain;  // referer header of all requests to the operator
  // Secrets and addresses shared with the operator's services. When one of them is empty, the requests that
  // need it are not sent.
  static inline Text requestKey, reportSalt, realNameRelay, privacyPage;
  static inline bool savelog = false;  // writes the log to a file on every deactivation
  static inline bool checkMissingChar = false;

  // Values from the command line that replace elements of the file.
  static inline std::map<Text, Text> elements;
  static void fromXML(const Xml& document);
  static void parseServiceConfig(const Xml& document);

  static bool showLog();
  static void setShowLog(bool show);  // shows the log panel and the statistics

 private:
  static void parseLoginPorts(std::string_view text);
};

// Returns whether this client was built for one of the channels: isBuiltFor("huaweiZh honor").
bool isBuiltFor(std::string_view channels);

}  // namespace game
