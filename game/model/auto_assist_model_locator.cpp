#include "game/model/auto_assist_model_locator.h"

#include "framework/core/singleton_factory.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/hero_data.h"

namespace game {

AutoAssistModelLocator& AutoAssistModelLocator::instance() {
  return SingletonFactory<AutoAssistModelLocator>();
}

AutoAssistModelLocator::AutoAssistModelLocator() {
  isPersistant = true;
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &AutoAssistModelLocator::switchOff);
}

AutoAssistModelLocator::~AutoAssistModelLocator() = default;

void AutoAssistModelLocator::switchOff() {
  set(isAutoAssistOpened, false);
  set(isAutoChangeFoodOpened, false);
}

}  // namespace game
