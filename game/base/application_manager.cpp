/*
 * Fills the application's static data from application.xml and decides from language and device
 * whether the advanced text engine and video are used. The results are static fields and
 * GameConfig::containVideo, so they hold for the whole program.
 */
#include "game/base/application_manager.h"

#include "engine/codec/xml.h"
#include "framework/util/file_util.h"
#include "framework/util/string_util.h"
#include "game/base/game_config.h"

namespace game {
using namespace framework;

void ApplicationManager::initAppData() {
  static bool isRead = false;
  // The flag is set before the file is read, so a missing or unreadable descriptor is not tried
  // again and the default values stay.
  if (std::exchange(isRead, true)) return;
  auto bytes = FileUtil::readFile("application.xml");
  Xml descriptor = bytes ? Xml::parse(textOf(*bytes)) : Xml();
  if (!descriptor) return;
  appID = descriptor.first("id").text();
  appFileName = descriptor.first("filename").text();
  appName = descriptor.first("name").text();
  appVersionName = descriptor.first("versionNumber").text();
  appVersion = getVersionValue(appVersionName);
  Xml window = descriptor.first("initialWindow");
  isPortrait = window && window.toText().find("portrait") != Text::npos;
}

void ApplicationManager::loadAppData() {
  static bool isApplied = false;
  if (std::exchange(isApplied, true)) return;
  // For these two languages the list is "all", which switches useFTE off on every device.
  bool isPlain = GameConfig::language == "th_TH" || GameConfig::language == "ko_KR";
  updateDevices(isPlain ? "all" : "IM-,GT-");
}

// An empty list changes nothing. Any other starts from true, and one entry that begins the device
// type is enough to switch it off.
void ApplicationManager::updateDevices(std::string_view list) {
  if (list.empty()) return;
  useFTE = true;
  for (const Text& device : StringUtil::split(list, ','))
    if (device == "all" || deviceType.starts_with(device)) useFTE = false;
}

// Needs the exact device type, not just its beginning, and can only switch video off.
void ApplicationManager::updateVideoState(std::string_view list) {
  for (const Text& device : StringUtil::split(list, ','))
    if (device == deviceType) GameConfig::containVideo = false;
}

// Each part takes two decimal digits, so parts should stay below 100: "1.100" and "2.0" both give
// 200.
i32 ApplicationManager::getVersionValue(std::string_view version) {
  i64 value = 0;
  for (Text& part : StringUtil::split(version, '.')) value = value * 100 + Value(std::move(part)).toInt();
  return static_cast<i32>(value);
}

}  // namespace game
