/*
 * Combines platform, language and settings into answers that are computed anew at each call, so
 * they follow later changes of these settings.
 */
#include "game/service/account/external_logins.h"

#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"

namespace game {
using framework::SystemManager;

bool FacebookUtils::check() {
  return !services().v && !SystemManager::isPC() && ServiceManager::checkValueForApp("hasfb");
}

bool TaptapUtils::checkCreate() { return GameConfig::language == "zh_CN" && SystemManager::isAndroid(); }
// Narrower than checkCreate(): the build's name must match too.
bool TaptapUtils::checkShow() { return checkCreate() && ApplicationManager::appFName == "andtaptap"; }

}  // namespace game
