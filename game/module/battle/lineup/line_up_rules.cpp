/*
 * Selects and orders the heroes that a line-up offers. putFirst() works on a copy of the player's
 * list, sorts it and moves heroes that pass a test to the front; the Fill functions supply the
 * test or drop heroes altogether.
 */
#include "game/module/battle/lineup/line_up_rules.h"

#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

bool isReady(const UserHeroData& hero) {
  return hasEnoughTroops(hero) &&
         !(hero.heroState & (BattleType::SOLDIER_STATE_BATTLE | BattleType::SOLDIER_STATE_SLAVE));
}

// The remaining heroes follow in reverse order.
Heroes putFirst(bool (*comesFirst)(const UserHeroData&)) {
  Heroes heroes = player().heros;
  // Equal positions are settled by the hire date, negated so that the latest comes first.
  std::ranges::stable_sort(
      heroes, {}, [](const auto& hero) { return std::pair(hero->order, -i64{hero->hireDateInSeconds}); });
  std::reverse(std::stable_partition(heroes.begin(), heroes.end(),
                                     [=](const auto& hero) { return comesFirst(*hero); }),
               heroes.end());
  return heroes;
}

}  // namespace

// Needs more than a tenth: of 1000, 100 is too few and 101 is enough. The product is 64 bits wide
// so that it cannot overflow.
bool hasEnoughTroops(const UserHeroData& hero) { return i64{hero.hp} * 10 > hero.hpMax; }

bool isAllowedInBattle(const UserHeroData& hero) {
  const List<Text>& allowed = battle().onbattleHeroIds;
  // An empty list means no restriction.
  return allowed.empty() || std::ranges::count(allowed, std::to_string(hero.heroID)) > 0;
}

Heroes Fill::allowedReadyFirst() {
  Heroes heroes = allReadyFirst();
  std::erase_if(heroes, [](const auto& hero) { return !isAllowedInBattle(*hero); });
  return heroes;
}

Heroes Fill::allReadyFirst() { return putFirst(isReady); }
Heroes Fill::allAllowedFirst() { return putFirst(isAllowedInBattle); }

Heroes Fill::ownOf(const List<Long>& heroUUIDs) {
  Heroes heroes;
  for (Long uuid : heroUUIDs)
    if (UserHeroData* hero = player().getUserHeroDataByHeroUUID(uuid)) heroes.push_back(hero);
  return heroes;
}

}  // namespace game
