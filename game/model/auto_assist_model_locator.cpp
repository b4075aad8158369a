/*
 * Finds the assistant's settings for the current role and turns the chosen hero IDs into heroes.
 * Asking for a role without settings creates them with their defaults.
 */
#include "game/model/auto_assist_model_locator.h"

#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {

AutoAssistModelLocator::Choice& AutoAssistModelLocator::choice() { return choices_[player().roleUUIDStr]; }

List<Ref<UserHeroData>> AutoAssistModelLocator::herosAutoAssist() {
  List<Ref<UserHeroData>> chosen;
  // IDs of heroes the player no longer has are skipped but stay in the settings.
  for (i32 id : choice().heroIds)
    if (UserHeroData* hero = player().getUserHeroDataByHeroID(id)) chosen.push_back(hero);
  return chosen;
}

void AutoAssistModelLocator::switchOff() {
  set(isAutoAssistOpened, false);
  set(isAutoChangeFoodOpened, false);
}

}  // namespace game
