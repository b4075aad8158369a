/*
 * Counts level and bonus points of the fighting heroes by source, then sums them; the scaled value
 * for another level builds on that same sum.
 */
#include "realm/server/initiative.h"

#include "realm/server/heroes.h"

namespace realm {

std::map<Text, i32> initiativeBySource(Session& player) {
  std::map<Text, i32> sources;
  for (const Hero* hero : fightingHeroes(player.role())) {
    sources["levels"] += hero->level * 100;
    for (const auto& [source, bonus] : hero->bonuses)
      sources[source] += bonus.atk * 4 + bonus.defence * 4 + bonus.troops;
  }
  return sources;
}

i32 initiativeOf(Session& player) {
  i32 total = 0;
  for (const auto& [source, amount] : initiativeBySource(player)) total += amount;
  return total;
}

i32 initiativeAt(Session& player, i32 level) {
  // The i64 product cannot overflow, and a level below 1 divides by 1.
  return static_cast<i32>(i64{initiativeOf(player)} * level / std::max<i32>(player.role().info.level, 1));
}

}  // namespace realm
