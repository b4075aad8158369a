/*
 * Keeps one flag per alert number and saves the model after each change. The numbers serve as text
 * keys, both in memory and in the stored data.
 */
#include "game/model/alert_model_locator.h"

namespace game {

bool AlertModelLocator::getState(i32 alertID) const {
  auto at = alertMap_.find(std::to_string(alertID));
  // An alert without an entry may be shown.
  return at == alertMap_.end() || at->second.toBool();
}

void AlertModelLocator::changeState(i32 alertID, bool state) {
  setProperty(std::to_string(alertID), state);
  SystemManager::saveModel(*this);
}

void AlertModelLocator::load(const Value& data) {
  for (const auto& [alertID, state] : data.entries()) setProperty(alertID, state.toBool());
}

void AlertModelLocator::save(Value& data) {
  for (const auto& [alertID, state] : alertMap_) data.set(alertID, state);
}

}  // namespace game
