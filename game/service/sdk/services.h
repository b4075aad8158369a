#pragma once
#include "game/service/sdk/bridge.h"

namespace game {

// Calls extensions that do not belong to a channel: analytics, ads, push, device. services.cpp lists their
// operations. Returns the native result or, if the extension is missing, the operation's default. Throws for
// unknown operations.
//   callService("XinGeExtension", "setTag", {"server12"});
Value callService(std::string_view service, std::string_view operation, Value::ListItems values = {});
Bridge& bridgeOfService(std::string_view service);

// The device's secure storage and its identifiers. Results that are not text are returned as none.
struct Keychain {
  enum Errors {
    success = 0,
    unimplemented = -4,
    param = -50,
    allocate = -108,
    notAvailable = -25291,
    authFailed = -25293,
    duplicateItem = -25299,
    itemNotFound = -25300,
    interactionNotAllowed = -25308,
    decode = -26275,
  };
  static std::optional<Text> get(const Text& key, const Text& accessGroup = {});
  static i32 insert(const Text& key, const Text& value, const Text& accessGroup = {});
  static i32 update(const Text& key, const Text& value, const Text& accessGroup = {});
  static i32 insertOrUpdate(const Text& key, const Text& value, const Text& accessGroup = {});
  static i32 remove(const Text& key, const Text& accessGroup = {});
  static std::optional<Text> getDeviceMac();
  static std::optional<Text> getDeviceIDFA();
};

}  // namespace game
