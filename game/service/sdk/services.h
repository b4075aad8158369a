#pragma once
#include "game/service/sdk/bridge.h"

namespace game {

// The extensions that are no channel's own: analytics, ads, push, the device. services.cpp lists what each
// offers. The result is the native one or, without the extension, the operation's fallback. An operation that
// nobody has listed throws.
//   callService("XinGeExtension", "setTag", {"server12"});
Value callService(std::string_view service, std::string_view operation, Value::ListItems values = {});
Bridge& bridgeOfService(std::string_view service);

// The device's secure store and its identifiers. Results that should be texts and are none come as nothing.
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
