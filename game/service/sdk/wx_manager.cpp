/*
 * Joins settings, server values and player data into two addresses, one for the folder of the
 * share images and one for the page with an arena result. It only returns text; opening the
 * address is up to the caller.
 */
#include "game/service/sdk/wx_manager.h"

#include "engine/codec/encoding.h"
#include "engine/text/markup.h"
#include "game/base/game_config.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/service/sdk/bridge.h"

namespace game {

static Text listed(std::string_view key) { return ServiceManager::getValueFromAppOrGlobal(key).toText(); }

Text WxManager::getCdnPath() {
  return sdkSetting("ShareImageHost") + "/zolt/images/" + GameConfig::language + "/sharedImg/" +
         listed("logo") + "/";
}

// The grade is sent counting from 0, and the icon without its digits above the fifth: grade 3 and
// icon 1200345 give 2 and 345.
Text WxManager::getShareUrl(i32 grade, i32 rank) {
  const std::pair<const char*, Text> query[] = {
      {"?serverName=", ServiceManager::getServerParmByName("serverName")},
      {"&userName=", player().name},
      {"&logo=", listed("logo")},
      {"&tianbang=", std::to_string(grade - 1)},
      {"&rank=", std::to_string(rank)},
      {"&characterID=", std::to_string(player().icon % 100'000)},
      {"&gotourl=", listed("shareurl")}};
  Text address = sdkSetting("SharePageHost") + "/sharearena/index.php";
  for (const auto& [key, value] : query) address += key + urlEncode(unquotedMarkup(value), "!*'()");
  return address;
}

}  // namespace game
