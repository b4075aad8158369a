/*
 * Answers questions about a distribution channel by looking up its key in one constant table; a
 * key without a row gets the defaults, platform 20 and no traits. getPlatformID takes the key from
 * its caller, while the other functions ask about this client through own(), has() or
 * isBuiltFor(). Some answers also depend on the operating system, the language or TaptapUtils, so
 * two clients with the same key can differ.
 */
#include "game/service/sdk/sdk_type.h"

#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/model/service_model_locator.h"
#include "game/service/account/external_logins.h"

namespace game {
namespace {

enum Trait : u32 {
  SIMPLE = 1 << 0,  // only the operator's accounts
  DIALOG = 1 << 1,  // the account field opens the login dialog
  RMB = 1 << 2,     // prices are in yuan
  KAO = 1 << 3,
  CONSENT = 1 << 4,   // the privacy terms are shown first
  NO_USERS = 1 << 5,  // has no accounts of its own
  QUIET_START = 1 << 6,
  QUIET_RETURN = 1 << 7,  // the login dialog does not open automatically
  LUMSEE = 1 << 8,
  FACEBOOK = 1 << 9,  // logs in with Facebook accounts
  QUIET = QUIET_START | QUIET_RETURN,
};

struct Channel {
  // Matched exactly, including case: "Oppo" has a row, but "oppo" would get the defaults.
  std::string_view key;
  i32 platform = 20;  // platform id for this key
  i32 build = 0;      // platform id and recharge list of a client built for it; 0: the same as for the key
  u32 traits = 0;
};

constexpr Channel CHANNELS[] = {
    {"public", 20, 0, SIMPLE},
    {"ozmiios", 13},
    {"vorizuios", 20, 0, NO_USERS | FACEBOOK},
    {"zoltjp11", 20, 0, NO_USERS | FACEBOOK},
    {"googleTw", 10},
    {"facebook", 11, 0, SIMPLE | DIALOG | FACEBOOK},
    {"steamTw", 20, 0, SIMPLE},
    {"publicvn", 21, 0, SIMPLE | DIALOG | FACEBOOK},
    {"publicth", 23, 0, SIMPLE | DIALOG | FACEBOOK},
    {"ozmi", 13},
    {"ozmiEx", 13},
    {"ozmiGShop", 13},
    {"olleh", 13},
    {"tstore", 13},
    {"nstore", 13},
    {"kakao", 13, 0, KAO},
    {"kakaoNaver", 13, 0, KAO},
    {"kakaoTstore", 13, 0, KAO},
    {"kakaoShop", 13, 0, KAO},
    {"vorizu", 18, 0, NO_USERS | FACEBOOK},
    {"fox", 18, 0, NO_USERS | FACEBOOK},
    {"fox2", 18, 0, NO_USERS | FACEBOOK},
    {"publicen", 11, 0, SIMPLE | DIALOG | FACEBOOK},
    {"tarnbox", 14},
    {"airkr", 13},
    {"cnozmi", 13},
    {"uplus", 13},
    {"honor", 20, 28, RMB | CONSENT | LUMSEE | QUIET},
    {"huaweiZh", 20, 28, RMB | CONSENT | LUMSEE | QUIET},
    {"huaweiEn", 20, 29, RMB | QUIET_START},
    {"huaweiEn2", 20, 29, RMB | QUIET},
    {"anzhi", 4, 0, CONSENT | NO_USERS | QUIET_RETURN},
    {"dangle", 20, 28, RMB | CONSENT | QUIET},
    {"wdj", 7, 0, CONSENT | QUIET_RETURN},
    {"xiaomi", 20, 28, RMB | CONSENT | QUIET},
    {"360", 20, 28, RMB | CONSENT | QUIET},
    {"wq", 20, 28, RMB | CONSENT | QUIET},
    {"VivoCcs", 20, 28, RMB | CONSENT | QUIET},
    {"keke", 20, 0, CONSENT | QUIET_RETURN},
    {"pps", 20, 28, RMB | CONSENT | QUIET_RETURN},
    {"Oppo", 20, 28, RMB | CONSENT | QUIET},
    {"tencentky", 20, 0, CONSENT | QUIET},
};
// Adding or removing a row must change this number, too; a row lost by accident stops the build.
static_assert(std::size(CHANNELS) == 42);

// Both results are static data, so the reference stays valid. The first match wins: a second row
// with the same key would have no effect.
const Channel& channel(std::string_view key) {
  static constexpr Channel UNKNOWN{};
  auto known =
      std::find_if(std::begin(CHANNELS), std::end(CHANNELS), [=](auto& each) { return each.key == key; });
  return known == std::end(CHANNELS) ? UNKNOWN : *known;
}
const Channel& own() { return channel(GameConfig::loginSdk); }
// True if at least one of the given bits is set, so has(QUIET) would hold for "huaweiEn", which
// has QUIET_START alone.
bool has(Trait trait) { return (own().traits & trait) != 0; }

}  // namespace

i32 SDKType::getPlatformID(std::string_view key) { return channel(key).platform; }
// In a client built for "honor" this is 28, while getPlatformID("honor") gives 20 because it does
// not look at build. With build 0, as for "wdj", both give the platform, here 7.
i32 SDKType::PlatformID() { return own().build ? own().build : own().platform; }
i32 SDKType::VeryListType() {
  // Has to come first: the row of "steamTw" has build 0 and would otherwise get the list type from
  // services().
  if (isBuiltFor("steamTw")) return 46;
  return own().build ? own().build : services().veryType;
}
Text SDKType::PlatformMountType() {
  return tr(has(RMB) ? Words("Very.rmbMount") : Words("Very.platformMount"));
}
Text SDKType::btnVeryType() { return tr(has(RMB) ? Words("Very.btn") : Words("Very.btnExchange")); }

bool SDKType::isKaoType() { return has(KAO); }
bool SDKType::isFacebook() { return has(FACEBOOK); }
bool SDKType::isOzIType() { return isBuiltFor("ozmiios"); }
bool SDKType::isOzAType() { return isBuiltFor("ozmi nstore tstore"); }
bool SDKType::isOzRType() { return isBuiltFor("airkr"); }
bool SDKType::isTxType() { return isBuiltFor("tencentky"); }
bool SDKType::isOppoSDK() { return isBuiltFor("Oppo"); }
bool SDKType::isAndroidZhPublic() {
  return isBuiltFor("public") && framework::SystemManager::isAndroid() && GameConfig::language == "zh_CN";
}
bool SDKType::isLumseeCN() {
  return TaptapUtils::checkShow() || has(LUMSEE) || (isBuiltFor("public") && GameConfig::language == "zh_CN");
}

// The row of "public" cannot hold CONSENT or QUIET_START, because for that key they apply only on
// Android with the language zh_CN. Hence the extra condition here and in hidesLoginAtStart.
bool SDKType::needsConsent() { return has(CONSENT) || isAndroidZhPublic(); }
bool SDKType::hasUserPlatform() { return !has(NO_USERS); }
bool SDKType::isNeedSimpleLogin() { return has(SIMPLE); }
bool SDKType::isNeedDialogLogin() { return has(DIALOG); }
bool SDKType::hidesLoginAtStart() { return has(QUIET_START) || isAndroidZhPublic(); }
bool SDKType::hidesLoginOnReturn() { return has(QUIET_RETURN); }

}  // namespace game
