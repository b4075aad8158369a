#include "game/model/auto_assist_model_locator.h"

#include "game/net/message/hero_data.h"

namespace game {

AutoAssistModelLocator::AutoAssistModelLocator() { isPersistant = true; }

AutoAssistModelLocator::~AutoAssistModelLocator() = default;

void AutoAssistModelLocator::switchOff() {
  set(isAutoAssistOpened, false);
  set(isAutoChangeFoodOpened, false);
}

}  // namespace game
