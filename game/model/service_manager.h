#pragma once
#include "engine/core/value.h"
#include "engine/net/load.h"

namespace game {
using namespace engine;

// Downloads the service list at the start and provides its values. Entries are tables of texts; missing
// values are none.
//   if (ServiceManager::checkAppFuncOpen("openErrorAlert")) ...
class ServiceManager {
 public:
  using Callback = std::function<void()>;
  // Reports progress and failures through ApplicationCMD::LOADING_STATE. onComplete is only called after
  // success.
  static void loadServices(Callback onComplete);
  static void loadLangFile(Callback onComplete = {});
  static Fields requestHeaders();  // for all requests to the operator

  // The value of this application, or the value for all applications.
  static Value getValueFromAppOrGlobal(std::string_view key);
  static Value getGlobalValueByName(std::string_view key) { return getValueFromAppOrGlobal(key); }
  static bool checkValueForApp(std::string_view key) { return getValueFromAppOrGlobal(key) == "1"; }
  // The value of this application only.
  static Value getAppAttributeByKey(std::string_view key);
  static bool checkAppFuncOpen(std::string_view key) { return getAppAttributeByKey(key) == "1"; }
  static Value getGooglePublicKey() { return getValueFromAppOrGlobal("googlePlayPublieKey"); }
  static Value getFacebookID() { return getValueFromAppOrGlobal("fbid"); }
  static Value getFValue();  // the channel's id, for reports and account requests

  static Value getAppDataByBundleID(std::string_view bundleId);
  static Value getCheckDataByVersion(std::string_view versionName);

  // Selects and remembers the server for the login: the one with this id, else with this address, else a
  // recommended one, else any suitable one.
  static Value getServerDataByUrl(const Text& url = {}, const Text& id = {});
  static List<Value> getAllServers();                     // all servers offered to this client
  static List<Value> getHaveLoginedServers();             // servers that the player has used
  static Text getServerParmByName(std::string_view key);  // a value of the selected server
  static Value getLoginServers() { return {}; }
};

}  // namespace game
