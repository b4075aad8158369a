#pragma once
#include "engine/core/value.h"
#include "engine/net/load.h"

namespace game {
using namespace engine;

// Fetches the service list at the start and answers every look-up in it. Entries are tables of texts; what is
// missing is none.
//   if (ServiceManager::checkAppFuncOpen("openErrorAlert")) ...
class ServiceManager {
 public:
  using Callback = std::function<void()>;
  // Tells its progress and failures through ApplicationCMD::LOADING_STATE; only success ends it.
  static void loadServices(Callback onComplete);
  static void loadLangFile(Callback onComplete = {});
  static Fields requestHeaders();  // of every request to the operator

  // This application's entry first, then the values for all.
  static Value getValueFromAppOrGlobal(std::string_view key);
  static Value getGlobalValueByName(std::string_view key) { return getValueFromAppOrGlobal(key); }
  static bool checkValueForApp(std::string_view key) { return getValueFromAppOrGlobal(key) == "1"; }
  // This application's entry alone.
  static Value getAppAttributeByKey(std::string_view key);
  static bool checkAppFuncOpen(std::string_view key) { return getAppAttributeByKey(key) == "1"; }
  static Value getGooglePublicKey() { return getValueFromAppOrGlobal("googlePlayPublieKey"); }
  static Value getFacebookID() { return getValueFromAppOrGlobal("fbid"); }
  static Value getFValue();  // the channel's value, for reports and account requests

  static Value getAppDataByBundleID(std::string_view bundleId);
  static Value getCheckDataByVersion(std::string_view versionName);

  // The server to log in to: of this id, else of this address, else a recommended one, else any that fits.
  // Also remembers the choice.
  static Value getServerDataByUrl(const Text& url = {}, const Text& id = {});
  static List<Value> getAllServers();                     // that are offered to this client
  static List<Value> getHaveLoginedServers();             // that the player has used
  static Text getServerParmByName(std::string_view key);  // of the chosen server
  static Value getLoginServers() { return {}; }
};

}  // namespace game
