/*
 * Logs the player in through a web page shown inside the game and builds the address of the
 * payment page. login opens the page; its outcome arrives later through onLocationChange, which
 * reads the user id and signature from the address the page moves to. The id is stored in
 * Channel::user(), where payAddress finds it, so an order needs a finished login first.
 */
#include "game/service/sdk/web_channel.h"

#include "engine/codec/encoding.h"
#include "engine/text/markup.h"
#include "framework/logger/log.h"
#include "framework/util/string_util.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/ui_face_manager.h"

namespace game::AirKrSdkManager {
namespace {

// Includes the port and everything before an "@", so that manipulated addresses match no host.
Text hostOf(std::string_view address) {
  if (!isWebAddress(address)) return {};
  address.remove_prefix(address.find("//") + 2);
  // Without a path, query or fragment, find_first_of returns npos and substr keeps the whole rest.
  return lowerCase(address.substr(0, address.find_first_of("/?#")));
}

// Compares the host exactly, because a page may link to a host with a similar name.
bool isPublishers(const Text& address) {
  // Lower case on both sides, because hostOf lowers the address, too. If no hosts are listed, only
  // the host of the login page counts.
  const Text named = lowerCase(sdkSetting("WebLoginHosts"));
  const List<Text> hosts =
      named.empty() ? List<Text>{hostOf(sdkSetting("WebLoginPage"))} : StringUtil::split(named, ',');
  const Text host = hostOf(address);
  // An empty host must not match: hostOf also returns empty text for a login page that is no web
  // address.
  return !host.empty() && std::ranges::count(hosts, host) > 0;
}

// For "?userid=7&sign=a%20b#top" the result is userid "7" and sign "a b". Pairs without "=" are
// skipped, and a repeated key keeps its last value. Without "#" the length exceeds the text, and
// substr cuts it at the end.
std::map<Text, Text> queryOf(const Text& address) {
  std::map<Text, Text> query;
  const std::size_t mark = address.find('?');
  if (mark == address.npos) return query;
  for (const Text& pair :
       StringUtil::split(address.substr(mark + 1, address.find('#', mark) - mark - 1), '&'))
    if (const std::size_t equals = pair.find('='); equals != pair.npos)
      query[pair.substr(0, equals)] = urlDecode(pair.substr(equals + 1));
  return query;
}

}  // namespace

// True means only that the page has been opened, not that the player is logged in.
bool login() {
  const Text page = sdkSetting("WebLoginPage");
  if (page.empty()) return false;
  UIFaceManager::showWebPage(
      page, true, [] { ScreenManager::setLoadingState(false); }, onLocationChange);
  return true;
}

void onLocationChange(const Text& address) {
  if (address.find("success.html") == address.npos) return;
  if (address.find("pay") != address.npos) return WindowManager::hideWindow(WindowType::WINDOW_WEB_PAGE);
  auto query = queryOf(address);
  // The reference stays valid although query["sign"] below may insert an entry, because std::map
  // does not move its elements.
  const Text& id = query["userid"];
  if (!isPublishers(address) || id.empty() || Value(id).toNumber() == -1 || query["sign"].empty())
    return Log::log(classOf<SDKManager>, "the web login has failed");
  Channel::user().id = id;
  SDKManager::quickRegister(id, query["sign"], query["timestamp"]);
  WindowManager::hideWindow(WindowType::WINDOW_WEB_PAGE);
}

// The first key brings the "?", so the configured address must not have a query of its own.
Text payAddress(const Text& orderID) {
  Text address = sdkSetting("WebPayPage");
  if (address.empty() || Channel::user().id.empty()) return {};
  const Text role = player().roleUUID.toString();
  const std::pair<const char*, Text> query[] = {{"?gameCode=", "zolt"},
                                                {"&serverCode=", SDKManager::getServerID()},
                                                {"&userid=", Channel::user().id},
                                                {"&roleid=", role},
                                                {"&roleName=", player().name},
                                                {"&roleLevel=", std::to_string(player().level)},
                                                {"&creditId=", role},
                                                {"&remark=", orderID}};
  // unquotedMarkup has to run before urlEncode; the other way round it would work on encoded text.
  for (const auto& [key, value] : query) address += key + urlEncode(unquotedMarkup(value));
  return address;
}

}  // namespace game::AirKrSdkManager
