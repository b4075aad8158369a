/*
 * Stores the countries of diplomacy and two lists of battle tokens from the server. A token is
 * kept together with a clock that TimerManager runs for its remaining time, so a new list also has
 * to replace the clocks.
 */
#include "game/net/message/activity.h"

#include "game/base/timer_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

void replaceTokens(List<ClockedToken>& entries, const Text& kind,
                   const List<BarbarianKingTokenInfoData>& tokens) {
  // The old clocks go first because the new ones reuse their names. The exchange empties the list,
  // so the numbering restarts at 0: "huangjinToken0", "huangjinToken1".
  for (const ClockedToken& entry : std::exchange(entries, {})) TimerManager::removeClock(entry.clock->id);
  for (const BarbarianKingTokenInfoData& token : tokens) {
    const Text clock = kind + std::to_string(entries.size());
    // A remaining time below zero counts as 0.
    entries.push_back({token, TimerManager::addClock(clock, std::max(token.tokenLeftTimeInSeconds, 0))});
  }
}

}  // namespace

RECEIVE(ActivityGCMessage)
    .on(GC_DIPLOMACY_EXP_IS_MAX,
        [](const auto& list) { WorldModelLocator::getInstance().diplomacyCountrys = list.countries; })
    .on(GC_BARBARIAN_KING_TOKEN_LIST,
        [](const auto& reply) {
          replaceTokens(battle().barBarianKingTokens, "barbarianKingToken", reply.tokens);
        })
    .on(GC_HUANGJIN_INSURRECTION_TOKEN_LIST,
        [](const auto& reply) { replaceTokens(battle().taofalingTokens, "huangjinToken", reply.tokens); });

}  // namespace game
