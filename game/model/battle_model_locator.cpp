/*
 * Resets battle data, reports token counts to the function buttons, and selects the hero table for
 * a world. Both token methods choose between home and cross-server lists, but they decide
 * differently where the player is: one by the hero world, the other by the player's own flags.
 */
#include "game/model/battle_model_locator.h"

#include "framework/logger/log.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

void showCount(const bool& function, std::size_t count) {
  // A count of 3 opens the function with 3 as its number; a count of 0 closes it.
  functions().conditionOpen(function, count > 0,
                            Value::table({{"count", static_cast<i32>(count)}, {"shine", 1}}));
}

}  // namespace

void BattleModelLocator::clearField() {
  script.clear();
  awaitAttackHeros.clear();
  awaitDefenseHeros.clear();
  soldierTips.clear();
  currentAttrackHero = currentDefanceHero = std::nullopt;
  leftCount = rightCount = 0;
}

void BattleModelLocator::clearIncarnate() {
  // The exchange empties the ID while its old value still serves as the key, so a second call
  // changes nothing.
  if (!incarnateHeroID.empty()) incarnateDic[std::exchange(incarnateHeroID, {})] = 0;
}

void BattleModelLocator::fixOfficalTokenChange(bool isCross) {
  const bool isAbroad = isCross || currentHeroWorld() == MapFamily::Cross;
  // One function serves both lists, unlike the personal tokens, which have a function for each.
  showCount(functions().officalToken, (isAbroad ? crossOfficalTokens : officalTokens).size());
}

void BattleModelLocator::fixPersonalTokenChange() {
  const bool isAbroad = player().inCrossWorld || player().inCrossTeam;
  // Both counts are updated, wherever the player is.
  personalTokenCount = static_cast<i32>(personalTokens.size());
  crossPersonalTokenCount = static_cast<i32>(crossPersonalTokens.size());
  const std::size_t count = (isAbroad ? crossPersonalTokens : personalTokens).size();
  Log::log(this, "personal tokens:", count);
  showCount(isAbroad ? functions().crossPersonalToken : functions().personalToken, count);
  // The cross-server map handles these calls itself.
  if (!isAbroad) showCount(functions().crossPersonalToken, 0);
}

BattleModelLocator::BattleTypeByHero& BattleModelLocator::getWorldHeros() {
  const MapFamily world = currentHeroWorld();
  return getWorldHerosByHeroState(world == MapFamily::Cross, world == MapFamily::Dynasty);
}

BattleModelLocator::BattleTypeByHero& BattleModelLocator::getWorldHerosByHeroState(bool isCross,
                                                                                   bool isWangchao) {
  // Cross takes precedence if both flags are set. The result is a reference, so changes reach the
  // stored table.
  return isCross ? crossBattleHeros : isWangchao ? wangchaoBattleHeros : battleHeros;
}

}  // namespace game
