/*
 * Fills the static settings of GameConfig from XML and switches the log panel and the statistics
 * to match. fromXML() reads the full set and prefers values from the command line, while
 * parseServiceConfig() replaces the login, strategy and log settings from its document alone. Both
 * set loginPort before they parse the list of ports, because the list is arranged around it.
 */
#include "game/base/game_config.h"

#include "engine/app/application.h"
#include "engine/core/value.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/util/string_util.h"
#include "game/constant/shell_events.h"

namespace game {
using namespace framework;
namespace {

bool showsLog = false;

Text textOf(const Xml& document, std::string_view name) { return Text(document.first(name).text()); }
i32 numberOf(const Xml& document, std::string_view name) {
  return Value(document.first(name).text()).toInt();
}

}  // namespace

bool isBuiltFor(std::string_view channels) {
  // Compares whole words, so "huawei" does not match a loginSdk of "huaweiZh".
  return std::ranges::count(StringUtil::split(channels, ' '), GameConfig::loginSdk) > 0;
}

Text GameConfig::servicePath = SERVICE_LIST;
Text GameConfig::spareServicePath = SPARE_SERVICE_LIST;
Text GameConfig::operatorDomain = OPERATOR_DOMAIN;

void GameConfig::fromXML(const Xml& document) {
  const auto text = [&](const char* name) {
    // Only the presence of the element counts, so an empty value from the command line also
    // replaces the one in the file.
    auto given = elements.find(name);
    return given == elements.end() ? textOf(document, name) : given->second;
  };
  const auto number = [&](const char* name) { return Value(text(name)).toInt(); };
  const auto isOn = [&](const char* name) { return number(name) == 1; };
  gameVersion = text("GameVersion");
  mobileBindAddress = text("MobileBindAddress");
  strategyAddress = text("StrategyAddress");
  bbsAddress = text("BBSAddress");
  loginAddress = text("LoginAddress");
  loginPort = number("LoginPort");
  language = text("Language");
  language2 = text("LanguageNew");
  setShowLog(isOn("ShowLog"));
  loginSdk = text("LoginSdk");
  containVideo = isOn("ContainVideo");
  libraryMode = isOn("LibraryMode");
  jpegXRMode = isOn("jpegXRMode");
  extensionImages = isOn("extensionImages");
  platform = number("Platform");
  quality = text("Quality");
  qqSendHead = text("QQSendHead");
  cookieMode = isOn("CookieMode");
  requestKey = text("RequestKey");
  reportSalt = text("ReportSalt");
  realNameRelay = text("RealNameRelay");
  privacyPage = text("PrivacyPage");
  parseLoginPorts(text("LoginPorts"));
  // Sent after the last assignment, so that listeners see the new settings. The document passed on
  // does not contain the replacements from the command line.
  NResponder::dispatch(ShellEvents::CONFIG_READ, document);
}

void GameConfig::parseServiceConfig(const Xml& document) {
  loginAddress = textOf(document, "LoginAddress");
  loginPort = numberOf(document, "LoginPort");
  parseLoginPorts(textOf(document, "LoginPorts"));
  // This document can switch the log on but not off: a log that is already shown stays.
  setShowLog(showsLog || numberOf(document, "ShowLog") == 1);
  strategyAddress = textOf(document, "StrategyAddress");
}

void GameConfig::parseLoginPorts(std::string_view text) {
  loginPorts.clear();
  for (Text& port : StringUtil::split(text, ',')) loginPorts.push_back(Value(std::move(port)).toInt());
  // Moves loginPort to the front: with loginPort 8001, the text "8000,8001,8002" becomes 8001,
  // 8000, 8002. A loginPort that is not in the list is added.
  auto known = std::find(loginPorts.begin(), loginPorts.end(), loginPort);
  if (known != loginPorts.end()) loginPorts.erase(known);
  loginPorts.insert(loginPorts.begin(), loginPort);
}

bool GameConfig::showLog() { return showsLog; }
void GameConfig::setShowLog(bool show) {
  showsLog = show;
  // Centers a width of 600 on the screen: a screen 1600 wide gives x = 500.
  if (show)
    Log::showLogAt(1, {std::floor((SystemManager::fullScreenWidth() - 600) / 2.f), 60});
  else
    Log::setShowLog(false);
  const Stage& stage = Application::stage();
  constexpr float SCALE = 2;
  if (show)
    Application::showStatistics({stage.stageWidth() - 60 * SCALE, stage.stageHeight() / 2}, SCALE);
  else
    Application::hideStatistics();
}

}  // namespace game
